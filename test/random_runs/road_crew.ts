/** Who is on the road in a random run, and with which phone. */
import { strict as assert } from 'node:assert';
import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import type { Walk } from '../driver/cab.ts';

export interface Handset {
  readonly app: DriverApp;
  readonly walk: Walk;
  isOn: boolean;
  /** Somebody has set its clock since the app last ran. */
  hasUnseenClock?: boolean;
}

/** One driver, or a team, with a phone. */
export class Crew {
  readonly names: readonly DemoDriver[];
  readonly driverIds: readonly number[];
  atTheWheelId: number;
  /** The last phone is in the pocket, the others lie in a drawer. */
  readonly phones: Handset[];
  /** The truck in which the drivers sit, whatever the phone knows. */
  truckId: number | undefined;
  /** The truck that they have chosen in the app, with whichever phone. Nobody drives a truck that he hasn't chosen. */
  chosenTruckId: number | undefined;
  drivesSinceMs: number | undefined;
  hasInternet = true;

  constructor(names: readonly DemoDriver[], phone: Handset) {
    this.names = names;
    this.driverIds = names.map((name) => demoDrivers[name]);
    this.atTheWheelId = this.driverIds[0] ?? 0;
    this.phones = [phone];
  }

  get isTeam(): boolean {
    return this.names.length > 1;
  }

  get phone(): Handset {
    const last = this.phones.at(-1);
    assert(last);
    return last;
  }

  get app(): DriverApp {
    return this.phone.app;
  }

  /**
   * The session of the driver at the wheel, as the phone has it. The program's own selectors would ask the clock of the
   * first phone.
   */
  get wheelSession(): VehicleAssignment | undefined {
    const { vehicleAssignments } = this.app.select(selectDriverHosEld);
    return this.driverIds
      .map((id) => vehicleAssignments[id]?.at(-1))
      .find((session) => session && !session.endMs && !session.isPassenger);
  }

  get isSignedIn(): boolean {
    return this.phone.isOn && this.app.select(selectDriverAuthState) === DriverAuthStatus.signedIn;
  }
}
