/** The one gateway that the demo renames. */
export const internalSyncStoreDemoDeviceId = 212_014_918_400_517;
