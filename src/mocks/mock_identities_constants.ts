/** Who and what all sample data speak of, so that they fit together. */

export const getOrgId1 = () => 1001;
