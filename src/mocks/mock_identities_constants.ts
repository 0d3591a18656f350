/**
 * The people and things of which all sample data speak, so that they fit together. No two ids are equal, whatever they
 * name.
 */

export const getOrgId1 = () => 1001;
export const getOrgId2 = () => 1002;
export const getOrgId3 = () => 1003;
export const getGroupId1 = () => 201;
export const getGroupId2 = () => 202;
export const getVehicleId1 = () => 31;
export const getVehicleId2 = () => 32;
export const getCameraId1 = () => 41;
/**
 * In the site samples both cameras hang on this gateway and none on the second.
 */
export const getSiteGatewayId1 = () => 61;
export const getSiteGatewayId2 = () => 62;
/**
 * The key of the first locked camera in the camera scan samples, which build theirs as 'camera-'
 * followed by the address. Change both together.
 */
export const getLockedCameraKey1 = () => 'camera-10.0.0.21';
export const getDriverId1 = () => 1;
export const getDriverId2 = () => 2;
export const getDriverId3 = () => 3;
export const getTagId1 = () => 50_001;
export const getTagId2 = () => 50_002;
export const getTagId3 = () => 50_003;
export const getTagId4 = () => 50_004;

export const getDriverName1 = () => 'Rosa Alvarez';
export const getDriverUsername1 = () => 'rosa alvarez';
export const getDriverLicenseState1 = () => 'ca';
export const getDriverLicenseNumber1 = () => '40731862';
export const getDriverCarrierUsDotNumber1 = () => 68_214;
export const getDriverCarrierName1 = () => 'bluebird freight';
export const getDriverCarrierAddress1 = () => '120 Harbor Road';
export const getVehicleName1 = () => 'Truck 1';
export const getVehicleName2 = () => 'Truck 2';

export const getPassengerName1 = () => 'Passenger';
export const getPassengerName2 = () => 'Passenger2';
export const getPassengerUsername1 = () => 'passenger';
export const getPassengerUsername2 = () => 'passenger2';
export const getPassengerPassword1 = () => '12345678';
export const getPassengerPassword2 = () => '123456789';

/**
 * Mind the shift in numbers: the first passenger has driver id 2 and the second driver id 3. Each
 * call builds a new object, so a test that alters one does not affect another.
 */
export const getMockPassenger1 = () => ({
  driverName: getPassengerName1(),
  username: getPassengerUsername1(),
  password: getPassengerPassword1(),
  driverId: getDriverId2(),
  orgId: getOrgId1(),
  groupId: getGroupId1(),
});

/**
 * Shares organization 1001 and group 201 with the first passenger, and differs in name, login and
 * driver id.
 */
export const getMockPassenger2 = () => ({
  driverName: getPassengerName2(),
  username: getPassengerUsername2(),
  password: getPassengerPassword2(),
  driverId: getDriverId3(),
  orgId: getOrgId1(),
  groupId: getGroupId1(),
});

/**
 * A plain number, 1, read once when the module loads, unlike the functions above.
 */
export const testDriverCanada1DriverId = getDriverId1();
