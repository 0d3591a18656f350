/** How many cameras a gateway may have: those that it has already and the newly chosen ones together. */
export const MAX_CAMERA_DEVICES_PER_SITE_GATEWAY = 25;
export const MAX_CAMERA_DEVICES_PER_SITE_GATEWAY_LITE = 8;

/** The name under which users know a camera, by the model that it reports after a login. */
export const LP_MODEL_DISPLAY_MODEL_MAP: Readonly<Record<string, string>> = {
  'FD9360-H': 'LP40',
  'FD9380-H': 'LP40',
  'IB9360-H': 'LP45',
  'IB9380-H': 'LP45',
  'IB9387-EHT-A': 'LP45',
  'IB9387-H': 'LP45',
  'IB9387-EH': 'LP45',
  'IB9387-HT': 'LP45',
  LP40: 'LP40',
  LP45: 'LP45',
  LP60: 'LP60',
};

/** The same by the host name that it announces before any login. */
export const LP_HOSTNAME_DISPLAY_MODEL_MAP: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(LP_MODEL_DISPLAY_MODEL_MAP).map(([model, displayModel]) => [`VIVOTEK%20${model}`, displayModel]),
);

/** The two tables under the backend's own names. */
export const AuthedSiteCameraDisplayModelMap = LP_MODEL_DISPLAY_MODEL_MAP;
export const UnauthedSiteCameraDisplayModelMap = LP_HOSTNAME_DISPLAY_MODEL_MAP;
