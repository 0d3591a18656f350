import { drivers } from '../cloud/demo/drivers.ts';
import { driverWizards } from '../cloud/demo/wizards.ts';

export const wizardLevers = {
  /** Any text, sound or not. The driver's phone asks for it at his next sign-in. */
  setWizards: ({ driverId, text }: { driverId: number; text: string }) =>
    driverWizards.put({ id: drivers.get(driverId).id, text }),
};
