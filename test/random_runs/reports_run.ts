/**
 * A team in two trucks over a random fortnight, in which they edit, swap, claim and sign, and the office edits too, and changes
 * their names, their firm and their terminal. In the end an officer reads every row of both reports.
 */
import '../apps/as_driver_app.ts';

import { strict as assert } from 'node:assert';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { selectDriverHosChartCivilDatesWithPendingCarrierEdits } from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { driverAcceptRejectCarrierEditsIntent } from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartDetailForToday,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosVehiclesForSelectedChartDate } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosDistanceMetersForSelectedChartDate } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isDrivingLog } from '#driver/hos/logs/kept_readings.ts';
import { driverHosFetchCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_actions.ts';
import {
  selectDriverHosCanadaHosReportHeaderDetailForDay,
  selectDriverHosCanadaHosReportHeaderEld,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_selectors.ts';
import { selectDriverHosCanadaHosReportDayOfPhone } from '#driver/roadside_inspection/canada_report/day_of_phone_selectors.ts';
import {
  selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents,
  selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents,
  selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents,
  selectDriverHosDotInspectionPageDutyStatusChangeEvents,
} from '#driver/roadside_inspection/canada_report/event_rows_selectors.ts';
import { selectDriverHosDotInspectionLogs } from '#driver/roadside_inspection/us_report/logs_table_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { proposeCarrierEdit, proposeSwap } from '#local/cloud/hours/carrier_edits.ts';
import { certifyDay } from '#local/cloud/hours/charts.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { changeHoursSettings, ownerOf } from '#local/cloud/hours/hours_settings.ts';
import { logInForceAt } from '#local/cloud/hours/log_lookups.ts';
import { claimSegment, unassignedSegmentsOf } from '#local/cloud/hours/unassigned_driving.ts';
import type { VehicleReading } from '#local/fleet/legs.ts';
import { vehicleReadingAt } from '#local/fleet/simulation.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { openDriverApp } from '../apps/driver_app.ts';
import { keepRecording } from '../driver/cab.ts';
import { QUIET_MS } from '../driver/driver_app_days.ts';
import { claimVehicle } from '../driver/driver_equipment.ts';
import type { Mover } from './hours_moves.ts';
import { addRemark, certify, changeSeats, editPast, goOffDuty } from './hours_moves.ts';
import { forgetOldHours, travelLight } from './road_luggage.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
/**
 * The first of the team signs in and does the first drives; the second joins as co-driver. The
 * checks go through both in this order, so the numbering of the offline reports depends on it too.
 */
const TEAM = [demoDrivers.dana, demoDrivers.eli] as const;
const TRUCKS = [demoVehicles.truck21, demoVehicles.truck23] as const;
/** Midnight in Chicago, so that the first day is whole. */
const MIDNIGHT_MS = Date.UTC(2024, 5, 3, 5);
/**
 * Sixteen deeds make a full round in doSomething, so the default fourteen days, with 98 deeds, go
 * through six whole rounds and begin a seventh.
 */
const DEEDS_A_DAY = 7;
/** Driving begins and ends with a sample. */
const TOLERATED_METERS = 1000;
/**
 * Compared with the straight distance in degrees, latitude and longitude alike. Northward it is a
 * little over two kilometres, and less eastward.
 */
const TOLERATED_DEGREES = 0.02;

/** In Canada's report a yard move is a kind of being on duty, and personal conveyance one of being off duty. */
const canadianStatuses: Readonly<Record<string, readonly number[]>> = {
  OFF: [OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID],
  SB: [SLEEPER_ID],
  DR: [DRIVING_ID],
  ON: [ON_DUTY_ID, YARD_MOVE_ID],
};

/**
 * The statuses that Canada's report opens with a row of their own. A status that isn't listed here
 * is expected to have no such row open, which checkRows takes as an empty text.
 */
const canadianKinds: Readonly<Record<number, string>> = {
  [PERSONAL_CONVEYANCE_ID]: 'PC start',
  [YARD_MOVE_ID]: 'YM start',
};

/**
 * Deeds are methods passed without their object, so whoever calls one must supply `this`. Some
 * ignore the driver they are given, as the truck moves whoever was picked.
 */
type Deed = (driverId: number) => Promise<void> | void;

/**
 * Plays the random days through one phone and the local cloud, then compares what the phone shows
 * with the cloud's logs and the trucks' readings. Deeds go through watch, which checks the logs
 * after each of them; the reports are read at the end. The random source, the truck and the label
 * counter are shared by the deeds, so an extra draw or another order of draws changes the rest of
 * the run for a given seed.
 */
class ReportsRun {
  private readonly app: DriverApp;
  private readonly random: SeededRandom;
  private readonly say: (text: string) => void;
  /**
   * The truck that the team has claimed last. driveOther takes the one that this is not, so it has
   * to change together with the claim in the app.
   */
  private truckId: number = TRUCKS[0];
  /** By the start of the day. */
  private readonly days = new Map<number, { readonly endMs: number; readonly meters: number }>();
  /**
   * Counts up through edits by drivers, edits by the office and changes of papers, so that no two
   * share a number. checkRows tells the author of a remark by the word before the number.
   */
  private labels = 0;
  /**
   * What is left of the present round; doSomething fills it again when it is empty.
   */
  private deeds: readonly Deed[] = [];

  constructor(app: DriverApp, seed: number, tell: (text: string) => void) {
    this.app = app;
    this.random = seededRandom(seed);
    // The time is read when a line is told, not when the run is made. The slice keeps month to
    // minute in UTC: the start of the run reads 06-03T05:00.
    this.say = (text) => tell(`${new Date(this.nowMs()).toISOString().slice(5, 16)} ${text}`);
  }

  /**
   * The order matters. Both drivers' reports must be read before checkMiles, because each reading
   * adds that driver's meters to the day. The reading without a network comes last, since it
   * leaves the phone offline.
   */
  async run(days: number): Promise<void> {
    await this.app.signIn('dana');
    await claimVehicle(this.app, this.truckId);
    await this.app.addCoDriver('eli');
    // Driving the unclaimed truck first gives claim something to find, and the second drive gives
    // swaps and edits a log to work on, before the random deeds begin.
    for (const deed of [this.driveOther, this.drive]) await this.watch(deed.name, TEAM[0], () => deed.call(this));
    for (let day = 0; day < days; day += 1) {
      for (let deed = 0; deed < DEEDS_A_DAY; deed += 1) await this.doSomething();
      for (const driverId of TEAM) await this.watch('goes off duty', driverId, () => this.move(driverId, goOffDuty));
      // Ten hours to eleven hours and forty minutes, on top of the time that the deeds took. A
      // round of the loop is therefore not exactly a calendar day, and the reports are read by
      // date instead.
      await this.letTimePass(this.random.integer(600, 700));
    }
    for (const driverId of TEAM) await this.readReports(driverId, days);
    this.checkMiles();
    this.checkWheels();
    await this.readAgainOffline(days);
  }

  /** Does one of the deeds. Their order is another each time, but each is done once before any is done again. */
  private async doSomething(): Promise<void> {
    const { random } = this;
    if (this.deeds.length === 0) {
      this.deeds = [
        ...[this.drive, this.drive, this.drive, this.driveOther],
        ...[this.changeTruck, this.leaveTruck, this.claim, this.swap, this.takeOfficeEdit, this.changePapers],
        ...[changeSeats, editPast, editPast, certify, addRemark, makePersonal].map((move) => this.makeDeed(move)),
      ];
    }
    const deed = random.pick(this.deeds);
    // Takes out one copy. The three entries for drive are the same function, so removing by value
    // would drop them together, while the index drops just the first.
    this.deeds = this.deeds.toSpliced(this.deeds.indexOf(deed), 1);
    const driverId = random.pick(TEAM);
    await this.watch(deed.name, driverId, () => deed.call(this, driverId));
    await this.letTimePass(random.integer(5, 60));
  }

  /**
   * Wraps a move so that it is sometimes made without a network. The phone then has to keep the
   * edit through a restart and send it once it is online again; watch waits for the sending before
   * it compares.
   */
  private makeDeed(move: (mover: Mover) => void): Deed {
    const deed = async (driverId: number) => {
      const isOnline = this.random.integer(0, 2) > 0;
      if (!isOnline) this.app.goOffline();
      await this.move(driverId, move);
      if (isOnline) return;
      // The cloud's names, firm and time zone change while the phone can't hear of it, so the
      // waiting edit was made under the old papers.
      if (this.random.integer(0, 2) === 0) this.changePapers(driverId);
      await this.letTimePass(this.random.integer(1, 20));
      await this.app.restart();
      this.app.goOnline();
    };
    // The wrapper would otherwise be called "deed" whatever it does, and watch prints the name and
    // decides by it. A function's name can't be assigned to, but it can be redefined.
    return Object.defineProperty(deed, 'name', { value: move.name });
  }

  /**
   * Does something, and checks 49 CFR 395.30(b): whatever it changes in a log, no signature from before covers that.
   */
  private async watch(name: string, driverId: number, deed: () => Promise<void> | void): Promise<void> {
    // These are the cloud's own lists, not copies. The comparison afterwards sees a change only if
    // the cloud puts a new list in place of the old one.
    const before = new Map(TEAM.map((id) => [id, hoursOf(id).hosLogs]));
    const atMs = this.nowMs();
    const metersBefore = metersOfTeam();
    this.say(`${driverId}: ${name}`);
    await deed();
    // The comparison below reads the cloud, so what the phone still has to send must have arrived.
    await this.app.untilSent();
    // Found by name, since deeds arrive here as closures. Renaming a deed method keeps this right,
    // but the name given to watch must be the method's own.
    const isOnTheRoad = [this.drive, this.driveOther, this.leaveTruck, this.claim].some((deed) => deed.name === name);
    const meters = metersOfTeam() - metersBefore;
    // Deeds that don't move a truck or claim driving may share the meters out differently between
    // the two drivers, but their sum has to stay the same to within ten meters.
    assert(isOnTheRoad || Math.abs(meters) < 10, `${name}: ${meters} m more than before`);
    for (const [id, logs] of before) {
      const { hosLogs, hosCharts } = hoursOf(id);
      for (const range of differences(logs, hosLogs, this.nowMs())) {
        // A deed may last a while and sign a day before it changes it. If it begins at 12:00 and
        // the entry now in force was created at 12:03, a signature of 12:02 counts as old and one
        // of 12:04 doesn't. Where no log is in force, the start of the deed decides.
        const madeAtMs = Math.max(atMs, logInForceAt(hosLogs, range.startMs)?.clientCreatedAtMs ?? 0);
        const old = hosCharts.find(
          (chart) => chart.submitted && (chart.submittedMs ?? 0) < madeAtMs && timeRangesOverlap(chart, range),
        );
        assert(!old, `${name}: an old signature of ${id} covers ${new Date(range.startMs).toISOString()}`);
      }
    }
  }

  /**
   * Must come before selectors or edits that concern one driver, as the app shows the hours of
   * whoever is being viewed. Open alerts are pressed away first.
   */
  private async view(driverId: number): Promise<void> {
    const { app } = this;
    while (app.alert) app.press();
    app.dispatch(driverChangeViewingDriverId(driverId));
    await app.until(selectDriverHosChartDetailForToday);
  }

  /**
   * Makes one edit as the given driver would. The time and the last log are read after the view
   * has changed, so they belong to him. It doesn't wait for the edit to be sent; that is left to
   * watch.
   */
  private async move(driverId: number, make: (mover: Mover) => void): Promise<void> {
    const { app, random } = this;
    await this.view(driverId);
    this.labels += 1;
    make({
      app,
      random,
      driverId,
      nowMs: app.select(selectGlobalNowMsWithSecondsPrecision),
      lastLogMs: app.select(selectDriverHosCurrentHosLog)?.logAtMs ?? 0,
      label: `Change ${this.labels}`,
      // Nothing is noted down here, because the checks read the cloud and the trucks instead.
      record: () => undefined,
    });
  }

  private drive(): Promise<void> {
    return this.driveTruck(this.truckId);
  }

  /** Drives the other truck, to which nobody is signed in. */
  private driveOther(): Promise<void> {
    return this.driveTruck(TRUCKS.find((id) => id !== this.truckId) ?? this.truckId);
  }

  private async driveTruck(vehicleId: number): Promise<void> {
    truckLevers.driveTruck({ vehicleId });
    await this.letTimePass(this.random.integer(10, 150));
    truckLevers.stopTruck({ vehicleId });
    // Some drives end with the engine off and others with it idling, so that both kinds get into
    // the logs. The standing time afterwards is the same.
    if (this.random.integer(0, 1)) truckLevers.switchEngine({ vehicleId, isOn: false });
    await this.letTimePass(7);
  }

  private async changeTruck(): Promise<void> {
    // The pick can be the truck they already have, which is then claimed once more.
    this.truckId = this.random.pick(TRUCKS);
    while (this.app.alert) this.app.press();
    await claimVehicle(this.app, this.truckId);
  }

  /** The driver parks, leaves the truck, and is back some time later. */
  private async leaveTruck(driverId: number): Promise<void> {
    await this.view(driverId);
    truckLevers.driveTruck({ vehicleId: this.truckId });
    await this.letTimePass(this.random.integer(10, 40));
    truckLevers.stopTruck({ vehicleId: this.truckId });
    // The truck stands for a minute before the driver leaves it, so parking and leaving are not at
    // the same instant.
    await this.letTimePass(1);
    this.app.dispatch(driverLeaveVehicle());
    await this.letTimePass(this.random.integer(10, 90));
    while (this.app.alert) this.app.press();
    await claimVehicle(this.app, this.truckId);
  }

  private claim(driverId: number): void {
    // Takes the first segment found, the first truck's before the second's. The claim is made in
    // the cloud, not on the phone, and with nothing unassigned the deed does nothing.
    const [segment] = TRUCKS.flatMap(unassignedSegmentsOf);
    if (segment) claimSegment(driverId, segment);
  }

  /**
   * Hands part of a finished drive to the other driver and has him accept it. Without a finished
   * drive there is nothing to hand over.
   */
  private async swap(driverId: number): Promise<void> {
    const other = TEAM.find((id) => id !== driverId) ?? 0;
    const driving = drivesOf(driverId);
    if (driving.length === 0) return;
    const drive = this.random.pick(driving);
    const startMs = drive.startMs + this.random.pick([0, 5 * MINUTE]);
    // For a drive from 8:00 to 9:00 and a start five minutes in, the swap is 8:05 to 8:25 or 8:05
    // to 9:00. For one from 8:00 to 8:03 the second choice becomes 8:05 to 8:06: the range may
    // reach past the drive, but it is at least a minute long.
    const endMs = this.random.pick([startMs + 20 * MINUTE, Math.max(drive.endMs, startMs + MINUTE)]);
    // Otherwise the driver is told to certify those days first.
    for (const { startMs: dayMs, endMs } of hoursOf(other).hosCharts)
      if (endMs <= this.nowMs()) certifyDay(other, dayMs, this.nowMs());
    // The edit waits for the other driver's consent, so it is accepted in his view, and only if
    // the cloud took the proposal.
    if (proposeSwap(driverId, other, { startMs, endMs }, this.nowMs())) await this.acceptEdits(other);
  }

  private async takeOfficeEdit(driverId: number): Promise<void> {
    // The edit begins at least two hours ago and lasts at most ninety minutes, so it ended half an
    // hour ago or earlier and never reaches into the future. In the first days it may lie before
    // the run began.
    const startMs = this.nowMs() - this.random.integer(120, 4 * 24 * 60) * MINUTE;
    const range = { startMs, endMs: startMs + this.random.integer(10, 90) * MINUTE };
    this.labels += 1;
    const status = this.random.pick([OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID]);
    // The driver is asked about an edit only once he has certified the day.
    certifyDay(driverId, startMs, this.nowMs());
    // Sets the signature apart in time from the edit that follows. watch counts a signature as old
    // only if it is strictly earlier than the change.
    await this.letTimePass(1);
    proposeCarrierEdit(driverId, range, status, `Office ${this.labels}`);
    await this.acceptEdits(driverId);
  }

  /**
   * Accepts on the phone what the cloud holds for this driver. The accepting action names no day,
   * so the pending chart has to be open first.
   */
  private async acceptEdits(driverId: number): Promise<void> {
    const { app } = this;
    // Without this, the wait below would be for an edit that isn't coming.
    if (hoursOf(driverId).pendingCarrierEdits.length === 0) return;
    await this.view(driverId);
    // The cloud has the edit already, but the phone has yet to hear of it.
    await app.until((state) => selectDriverHosChartCivilDatesWithPendingCarrierEdits(state).length > 0);
    const date = app.select(selectDriverHosChartCivilDatesWithPendingCarrierEdits).at(-1);
    app.dispatch(driverHosCarrierEditNavigateToPendingChart(date));
    await app.until(selectDriverHosChartDetailForSelectedChartDate);
    app.dispatch(driverAcceptRejectCarrierEditsIntent());
  }

  private changePapers(driverId: number): void {
    this.labels += 1;
    drivers.change(driverId, { name: `Driver ${this.labels}` });
    const settings = {
      carrierNameOverride: `Firm ${this.labels}`,
      homeTerminalName: `Terminal ${this.labels}`,
      timezone: this.random.pick(['America/Chicago', 'America/Denver']),
    };
    // Both drivers get the same time zone, so their days begin at the same instant. readReports
    // adds up their meters under that instant, and two zones would split one day into two.
    for (const id of TEAM) changeHoursSettings(id, settings);
  }

  private async readReports(driverId: number, days: number): Promise<void> {
    const { app } = this;
    await this.view(driverId);
    app.dispatch(driverHosFetchCanadaHosReport());
    await app.until((state) => selectDriverHosCanadaHosReportHeaderEld(state).id);
    // For the last download, and the hours that are worked out from it.
    await app.pass(QUIET_MS);
    // Counts today as well, so fourteen days make fifteen charts.
    for (let daysAgo = 0; daysAgo <= days; daysAgo += 1) {
      app.dispatch(driverSetHosLogSelectedDate(app.select(selectDriverHosTodayChartCivilDate)?.addDays(-daysAgo)));
      await app.until(selectDriverHosChartDetailForSelectedChartDate);
      this.checkRows(driverId);
      this.checkHead(driverId);
      const { startMs = 0, endMs = 0 } = app.select(selectDriverHosChartDetailForSelectedChartDate) ?? {};
      const meters = app.select(selectDriverHosDistanceMetersForSelectedChartDate) ?? 0;
      // The chart of today ends in the future, so the trucks' readings are taken up to now.
      const ownMeters = metersAtTheWheel(driverId, { startMs, endMs: Math.min(endMs, this.nowMs()) });
      assert(
        startMs < firstStartMs() || Math.abs(meters - ownMeters) <= TOLERATED_METERS,
        `${new Date(startMs).toISOString()}: ${driverId} drove ${ownMeters} m, and has ${meters}`,
      );
      // The second driver's meters are added to the first one's, so reading a driver twice would
      // count him double.
      this.days.set(startMs, { endMs, meters: meters + (this.days.get(startMs)?.meters ?? 0) });
    }
  }

  /** Compares the head of the report that the phone makes without a network with the cloud's own. */
  private checkHead(driverId: number): void {
    // Brings both heads into one shape. Co-drivers are sorted because their order doesn't matter;
    // the vehicles are not, so theirs does.
    const [ofPhone, ofCloud] = [
      selectDriverHosCanadaHosReportDayOfPhone,
      selectDriverHosCanadaHosReportHeaderDetailForDay,
    ].map((select) => {
      const head = this.app.select(select);
      const { codrivers = [], vehiclesUsed = [] } = head ?? {};
      return {
        dayStartMs: head?.dayStartMs,
        deferral: [head?.deferralOffDutyEventCode, head?.deferralDurationMs],
        codrivers: codrivers.map(({ username }) => username).sort(),
        vehicles: vehiclesUsed.map(({ name, vehicleVin }) => [name, vehicleVin]),
        odometers: vehiclesUsed.flatMap((used) => [used.startOdometer, used.endOdometer, used.distanceToday]),
      };
    });
    if (!ofPhone || !ofCloud || Number(ofPhone.dayStartMs) < firstStartMs()) return;
    // The phone works out odometers from the logs and the cloud from the trucks, so they are
    // compared with a tolerance and everything else exactly.
    const { odometers, ...head } = ofPhone;
    const { odometers: measured, ...expected } = ofCloud;
    const day = `${driverId} on ${new Date(Number(ofPhone.dayStartMs)).toISOString()}`;
    assert.deepEqual(head, expected, `The head of ${day}`);
    // Pairs the values by position. This works because the exact comparison above has already
    // shown the same vehicles in the same order.
    const isClose = odometers.every((meters, i) => Math.abs(meters - (measured[i] ?? 0)) <= TOLERATED_METERS);
    assert(isClose, `The odometers of ${day}: ${odometers} by the logs, ${measured} by the trucks`);
  }

  /**
   * Compares one driver's selected day with the cloud's logs, row by row. Problems are gathered
   * and told together at the end, so one failure shows how far the trouble goes.
   */
  private checkRows(driverId: number): void {
    const { app } = this;
    const vehicleNames = app.select(selectDriverHosVehiclesForSelectedChartDate).map(({ name }) => name);
    const problems: string[] = [];
    const check = (timeMs: number, row: string, values: Readonly<Record<string, unknown>>) => {
      // Zero, an empty text and false count as missing too. Conditions are therefore passed as
      // named booleans, and the name of a failed one appears in the message.
      const missing = Object.entries(values).filter(([, value]) => !value || value === '-' || value === 'X');
      if (missing.length > 0)
        problems.push(`${new Date(timeMs).toISOString()} ${row}: no ${missing.map(([name]) => name).join(', ')}`);
    };
    const odometers = new Map<string, number>();
    for (const row of app.select(selectDriverHosDotInspectionLogs)) {
      if (row.timeMs < firstStartMs()) continue;
      const isListed = row.dutyStatus === 'Driving' ? vehicleNames.includes(row.vehicle) : true;
      const { vehicle, location, totalOdometer = 0, totalEngineHours } = row;
      // The odometer of a truck may not fall from one row to the next. It is kept by truck, since
      // the team changes between two of them.
      const isInOrder = totalOdometer >= (odometers.get(vehicle) ?? 0);
      odometers.set(vehicle, totalOdometer);
      const truckId = TRUCKS.find((id) => vehicles.get(id).name === vehicle);
      const read = truckId ? readingsOfRow(driverId, truckId, row.timeMs) : [];
      // The two readings are when the driver left the truck and the time of the row. With 50,000
      // and 62,000 m, a row from 49,000 to 63,000 m passes. For a truck outside the run there are
      // no readings, and the row's own odometer makes the test true.
      const [least = totalOdometer, most = totalOdometer] = read.map(({ odometerMeters }) => odometerMeters);
      const isOfThen = totalOdometer >= least - TOLERATED_METERS && totalOdometer <= most + TOLERATED_METERS;
      const values = { vehicle, location, totalOdometer, totalEngineHours, isListed, isInOrder, isOfThen };
      check(row.timeMs, `US ${row.dutyStatus}`, values);
    }
    const canadianRows = app
      .select(selectDriverHosDotInspectionPageDutyStatusChangeEvents)
      .flatMap(({ values }) => values);
    const { startMs = 0, endMs = 0 } = app.select(selectDriverHosChartDetailForSelectedChartDate) ?? {};
    for (const log of hoursOf(driverId).hosLogs.filter(isLogInForce)) {
      const { logAtMs, dutyStatus = OFF_DUTY_ID } = log;
      if (logAtMs < Math.max(startMs, firstStartMs()) || logAtMs >= endMs) continue;
      check(logAtMs, `${statusShort(dutyStatus)} in ${log.eldLocation}`, {
        isWhereItsTruckWas: isWhereItsTruckWas(log),
      });
      // The latest row at or before the log that tells one of the four wide statuses; starts and
      // ends of special kinds are passed over. A yard move passes if that row is ON.
      const row = canadianRows.findLast(({ timeMs, eventType }) => timeMs <= logAtMs && eventType in canadianStatuses);
      // Its wider status, on duty or off duty, is told a millisecond before it: at midnight that is on the day before.
      const isToldBefore = dutyStatus in canadianKinds && logAtMs === startMs;
      const isShown = isToldBefore || canadianStatuses[row?.eventType ?? '']?.includes(dutyStatus);
      // A kind lasts from its start row until a later row ends it. After "YM start" a yard move is
      // expected; after a row that doesn't end in "start", or with none, an ordinary status is.
      const kind = canadianRows.findLast(({ timeMs, eventType }) => timeMs <= logAtMs && /^(PC|YM) /.test(eventType));
      const isKindShown =
        (kind?.eventType.endsWith('start') ? kind.eventType : '') === (canadianKinds[dutyStatus] ?? '');
      const shown = `${row?.eventType} and ${kind?.eventType}`;
      check(logAtMs, `Canada's ${shown} for ${statusShort(dutyStatus)}`, { isShown, isKindShown });
    }
    for (const row of canadianRows) {
      if (row.timeMs < firstStartMs()) continue;
      const { cmv, geoLocation, latitude, longitude, recordOrigin, recordStatus } = row;
      // A truck tells its hours to a tenth when its engine starts, which can be more than there were.
      const isAccumulated = Number(row.hoursAcc) >= -0.1 && (row.distanceAcc ?? 0) >= 0;
      // Accumulated hours and distance may well be zero, which check would call missing, so they
      // are passed as one condition. Hours that are undefined become NaN and fail it, while an
      // absent distance counts as zero.
      check(row.timeMs, `Canada ${row.eventType}`, {
        cmv,
        geoLocation,
        latitude,
        longitude,
        recordOrigin,
        recordStatus,
        isAccumulated,
      });
    }
    for (const row of app.select(selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents)) {
      // A remark beginning with "Change" must bear the driver's username, and one beginning with
      // "Office" must not. Other remarks just need a username.
      const isByDriver = row.username === drivers.get(driverId).username;
      check(row.timeMs, row.commentAnnotation, {
        username: row.username,
        author: /^(Change|Office) /.test(row.commentAnnotation)
          ? isByDriver === row.commentAnnotation.startsWith('Change')
          : true,
      });
    }
    assert.deepEqual(problems, [], `The report of ${driverId}`);
  }

  /** 49 CFR 395.8(d)(2): what the trucks drove on a day is in the logs of those who drove, or unassigned. */
  private checkMiles(): void {
    for (const [startMs, { endMs, meters }] of this.days) {
      // Cuts the range to the day, so a segment from 23:30 to 0:30 gives each of the two days its
      // own half hour.
      const metersOf = (vehicleId: number, range: TimeRange) =>
        vehicleReadingAt(vehicleId, Math.min(range.endMs, endMs)).odometerMeters -
        vehicleReadingAt(vehicleId, Math.max(range.startMs, startMs)).odometerMeters;
      const driven = TRUCKS.reduce((sum, id) => sum + metersOf(id, { startMs, endMs }), 0);
      const unassigned = TRUCKS.flatMap(unassignedSegmentsOf)
        .filter((segment) => timeRangesOverlap(segment, { startMs, endMs }))
        .reduce((sum, segment) => sum + metersOf(segment.vehicleId, segment), 0);
      if (startMs < firstStartMs()) continue;
      // Told before the comparison, so that the logs of the day stand above the failure they
      // explain.
      for (const id of TEAM) this.tellLogs(id, { startMs, endMs });
      // With 120,000 m driven, 30,000 unassigned and 89,400 in the logs, 600 m are unaccounted
      // for, which is tolerated.
      assert(
        Math.abs(driven - unassigned - meters) <= TOLERATED_METERS,
        `${new Date(startMs).toISOString()}: ${driven} m driven, ${unassigned} unassigned, ${meters} in the logs`,
      );
    }
  }

  /** No driver drives a truck that the other one is driving. */
  private checkWheels(): void {
    const [own = [], other = []] = TEAM.map((id) => {
      const logs = hoursOf(id).hosLogs.filter(isLogInForce);
      return logs.flatMap((log, i) => {
        const endMs = logs[i + 1]?.logAtMs ?? this.nowMs();
        // Each drive is taken as a minute shorter, so that a handover within the same minute isn't
        // seen as both driving. The last log runs until now.
        return isDrivingLog(log) && log.logAtMs >= firstStartMs()
          ? [{ startMs: log.logAtMs, endMs: endMs - MINUTE, vehicleId: log.vehicleId }]
          : [];
      });
    });
    const double = own.find((a) => other.some((b) => a.vehicleId === b.vehicleId && timeRangesOverlap(a, b)));
    assert(!double, `Both drive ${double?.vehicleId} at ${new Date(double?.startMs ?? 0).toISOString()}`);
  }

  /** An officer stops them where there is no network, and the battery was empty in the morning. */
  private async readAgainOffline(days: number): Promise<void> {
    const { app } = this;
    // Midnight may come meanwhile.
    const today = app.select(selectDriverHosTodayChartCivilDate);
    const read = async () => {
      const reports: string[][] = [];
      for (const driverId of TEAM) {
        await this.view(driverId);
        app.dispatch(driverHosFetchCanadaHosReport());
        await app.pass(QUIET_MS);
        // Leaves out today, which goes on between the two readings.
        for (let daysAgo = 1; daysAgo < days; daysAgo += 1) {
          app.dispatch(driverSetHosLogSelectedDate(today?.addDays(-daysAgo)));
          await app.until(selectDriverHosChartDetailForSelectedChartDate);
          const rows = app.select(selectDriverHosDotInspectionLogs);
          // Rows are compared as text. Keys set to undefined disappear in it, which is how the
          // fields blanked by listCanadianRows drop out.
          reports.push([...rows, ...this.listCanadianRows()].map((row) => JSON.stringify(row)));
        }
      }
      return reports;
    };
    const online = await read();
    await app.pass(10_000);
    app.goOffline();
    await app.restart();
    const offline = await read();
    // The index runs over the days of the first driver and then those of the second, in the same
    // order in both readings.
    online.forEach((rows, day) => {
      assert.deepEqual(offline[day], rows, 'The report offline, after a restart');
    });
  }

  /**
   * The rows of Canada's report, without what only the backend knows: the events' numbers, how long an engine has run,
   * and former certifications.
   */
  private listCanadianRows(): readonly object[] {
    const groups = [
      ...this.app.select(selectDriverHosDotInspectionPageDutyStatusChangeEvents),
      ...this.app.select(selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents),
      ...this.app.select(selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents),
    ];
    const rows: readonly object[] = groups.flatMap(({ values }): readonly object[] => values);
    const remarks = this.app.select(selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents);
    const unknown = { sequenceNumber: undefined, distanceAcc: undefined, hoursAcc: undefined, hours: undefined };
    return [...rows, ...remarks]
      .filter((row) => !('eventType' in row && /Certification/.test(String(row.eventType))))
      .map((row) => ({ ...row, ...unknown }));
  }

  private tellLogs(driverId: number, day: TimeRange): void {
    const time = (ms: number) => new Date(ms).toISOString().slice(11, 19);
    // Logs no longer in force are listed as well, so that an edit can be followed from what it
    // replaced.
    for (const log of hoursOf(driverId).hosLogs.filter(({ logAtMs }) => containsMs(day, logAtMs))) {
      const { logAtMs, dutyStatus, logType, gpsDistanceMeters, vehicleId = 0, annotation = '' } = log;
      this.say(
        `${driverId} ${time(logAtMs)} ${statusShort(dutyStatus)} ${logType} ${gpsDistanceMeters} m, ${vehicleId % 100} ${annotation}`,
      );
    }
  }

  private async letTimePass(minutes: number): Promise<void> {
    // The clock goes ahead by the whole stretch, and then the app gets a little over a second to
    // act on it before the next step.
    this.app.phone.clock.sleep(minutes * MINUTE);
    await this.app.pass(1100);
  }

  /**
   * The phone's clock also dates what the run does in the cloud, so signatures, edits and readings
   * can be compared with each other.
   */
  private nowMs(): number {
    return this.app.phone.clock.nowMs();
  }
}

/**
 * One of the two readings being near is enough. A log without a position is measured from zero
 * degrees, far from where the trucks are, and fails.
 */
function isWhereItsTruckWas({ driverId = 0, vehicleId = 0, logAtMs, locLat, locLng }: HosLog): boolean {
  // Before the run began the driver may have had another truck.
  if (!TRUCKS.some((id) => id === vehicleId)) return true;
  return readingsOfRow(driverId, vehicleId, logAtMs).some(
    ({ latitude, longitude }) => Math.hypot((locLat ?? 0) - latitude, (locLng ?? 0) - longitude) < TOLERATED_DEGREES,
  );
}

/**
 * The truck's readings when the driver was last in it, and at the time of the row. In what a driver enters after he has
 * left a truck, it has the place and the odometer at which he left it, and at midnight the last entry is repeated:
 * nothing asks for what others have driven since.
 */
function readingsOfRow(driverId: number, vehicleId: number, atMs: number): readonly VehicleReading[] {
  const { sessions, hosLogs } = hoursOf(driverId);
  const logs = hosLogs.filter(isLogInForce);
  const drives = logs.flatMap((log, i) =>
    isDrivingLog(log) ? [{ vehicleId: log.vehicleId, startMs: log.logAtMs, endMs: logs[i + 1]?.logAtMs ?? 0 }] : [],
  );
  // An end that is zero or absent means that the driver still has the truck, so it becomes the
  // time of the row. With a session from 8:00 to 10:00 and a row at 12:00, this gives 10:00.
  // Drives are added to the sessions because a claimed or swapped drive need not have one.
  const lastEndsMs = [...sessions, ...drives]
    .filter((held) => held.vehicleId === vehicleId && held.startMs <= atMs)
    .map(({ endMs }) => Math.min(endMs || Infinity, atMs));
  const leftMs = Math.max(firstStartMs(), ...lastEndsMs);
  return [leftMs, atMs].map((ms) => vehicleReadingAt(vehicleId, ms));
}

/** The times at which the driver drove, as far as they are over. */
function drivesOf(driverId: number): readonly TimeRange[] {
  const logs = hoursOf(driverId).hosLogs.filter(isLogInForce);
  // A drive ends where the next log in force begins. The last log has no next one, so a drive
  // still under way is left out.
  return logs.flatMap(({ dutyStatus, logAtMs }, i) => {
    const endMs = logs[i + 1]?.logAtMs;
    return dutyStatus === DRIVING_ID && logAtMs > firstStartMs() && endMs ? [{ startMs: logAtMs, endMs }] : [];
  });
}

/** Makes some minutes in the middle of a drive personal conveyance. */
function makePersonal({ app, random, driverId, nowMs, label }: Mover): void {
  // The piece begins two to ten minutes after the drive's first minute and lasts five, so it ends
  // within fifteen. Twenty minutes leave driving on both sides: for a drive from 8:00:40, the
  // latest piece is 8:10 to 8:15.
  const drives = drivesOf(driverId).filter(({ startMs, endMs }) => endMs - startMs > 20 * MINUTE);
  if (drives.length === 0) return;
  const startMs = floorMinutes(random.pick(drives).startMs) + random.integer(2, 10) * MINUTE;
  app.dispatch(
    driverSetDutyStatusForTimeRange({
      ...ownerOf(driverId),
      startMs,
      endMs: startMs + 5 * MINUTE,
      dutyStatus: random.pick([PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID]),
      createdAtMs: nowMs,
      annotation: label,
      hasEnableEditingPreviouslyUnassignedTime: false,
    }),
  );
}

/**
 * Summed over both drivers, so that driving which passes from one to the other isn't a difference.
 * What was logged before the run is left out.
 */
function metersOfTeam(): number {
  const logs = TEAM.flatMap((id) => hoursOf(id).hosLogs.filter(({ logAtMs }) => logAtMs >= firstStartMs()));
  return logs.reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0);
}

/** How far the trucks drove while the driver's log says that he drove them. */
function metersAtTheWheel(driverId: number, day: TimeRange): number {
  const logs = hoursOf(driverId).hosLogs.filter(isLogInForce);
  return logs.reduce((sum, log, i) => {
    // Only the part of a log inside the day counts: for a drive from 23:30 to 0:40, the second day
    // gets the forty minutes after midnight. The last log has no end and is cut off by the day's.
    const startMs = Math.max(log.logAtMs, day.startMs);
    const endMs = Math.min(logs[i + 1]?.logAtMs ?? Infinity, day.endMs);
    if (!log.vehicleId || !isDrivingLog(log) || startMs >= endMs) return sum;
    const odometerAt = (atMs: number) => vehicleReadingAt(log.vehicleId ?? 0, atMs).odometerMeters;
    return sum + odometerAt(endMs) - odometerAt(startMs);
  }, 0);
}

/** Where the status or the remark is another than before, told without the program's own comparison. */
function differences(before: readonly HosLog[], after: readonly HosLog[], nowMs: number): readonly TimeRange[] {
  if (before === after) return [];
  const lists = [before, after].map((logs) => logs.filter(isLogInForce));
  const instants = [...new Set(lists.flat().map(({ logAtMs }) => logAtMs))].sort((a, b) => a - b);
  return instants.flatMap((startMs, i) => {
    // Looks at both lists at every instant where either has an entry. If 9:00 to 9:30 of a shift
    // from 8:00 becomes sleeper time, only that half hour differs. An extra entry that repeats
    // status and remark is no difference, and where there is no log the driver counts as off duty.
    const [was, is] = lists.map((logs) => {
      const log = logInForceAt(logs, startMs);
      return `${log?.dutyStatus ?? OFF_DUTY_ID} ${log?.annotation ?? ''}`;
    });
    // The last range lasts until now and at least a millisecond, so it is never empty and can
    // overlap a chart.
    return was === is ? [] : [{ startMs, endMs: instants[i + 1] ?? Math.max(nowMs, startMs + 1) }];
  });
}

/** Fails with a sentence where an officer would read something else than what happened. The same seed does the same. */
export async function runReports(
  seed: number,
  tell: (text: string) => void = () => undefined,
  days = 14,
): Promise<void> {
  const { app, close } = openDriverApp(MIDNIGHT_MS);
  const stopRecording = keepRecording(app.phone.clock);
  travelLight(app);
  TEAM.forEach(forgetOldHours);
  // Without this flag, driving that a driver has claimed is as firm as what was recorded under his name.
  const flags = { hasEnableEditingPreviouslyUnassignedTime: false };
  driverAppLevers.setFlags({ organizationId: haulage, flags });
  try {
    await app.start();
    await new ReportsRun(app, seed, tell).run(days);
  } finally {
    // Runs after a failed check too, so that a failing seed leaves no recording or open app behind
    // for the next run.
    stopRecording();
    await close();
  }
}
