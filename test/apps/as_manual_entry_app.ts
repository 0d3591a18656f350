/** Many constants depend on the installed app, so this is imported before everything else. */
import { deviceIdentity, makeIdentity } from '#device/system/identity.ts';

deviceIdentity.replace(makeIdentity({ bundleId: 'com.korvane.manualentry' }));
