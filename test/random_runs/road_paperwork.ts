/** What becomes of a random day's logs afterwards: the drivers edit them, the office proposes edits, and driving is claimed. */
import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverHosCarrierEditNavigateToPendingChart,
  driverHosCarrierEditSetLogAsChecked,
} from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { selectDriverHosPendingCarrierEdits } from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import {
  driverAcceptRejectCarrierEditsIntent,
  driverHosOnPressCertifyCharts,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverCreateToggleUnassignedSegmentSelection,
  driverShowClaimUnassignedSegmentsConfirmationPrompt,
} from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import { selectDriverHosUnignoredUnassignedDrivingSegments } from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { hoursLevers } from '#local/levers/hours_levers.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { firstStartMs, worldNowMs } from '#local/world_clock.ts';
import type { Crew } from './road_crew.ts';
import type { RoadLedger } from './road_ledger.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
const EDITED = [OFF_DUTY_ID, SLEEPER_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID] as const;
/** Before this time nobody knows of a stop. */
const STOP_MS = 5 * MINUTE;

interface Edit extends TimeRange {
  readonly dutyStatus: DutyStatusId;
}

export class Paperwork {
  private readonly random: SeededRandom;
  private readonly ledger: RoadLedger;
  private readonly say: (text: string) => void;
  private proposals = 0;
  /** Whether the drivers accept, by the notes of the office's proposal. */
  private readonly answers = new Map<string, boolean>();

  constructor(random: SeededRandom, ledger: RoadLedger, say: (text: string) => void) {
    this.random = random;
    this.say = say;
    this.ledger = ledger;
  }

  /** What the phone asks of somebody in the crew. */
  findDue({ app, driverIds }: Crew): readonly ('certifyToday' | 'answerOffice' | 'claimDriving')[] {
    const isShown = (edit: PendingCarrierEdit) => edit.startMs >= firstStartMs();
    const states = driverIds.map((id) => app.select(selectDriverHosEld).stateByDriverId[id]);
    return [
      ...(driverIds.some((id) => hoursOf(id).queuedCarrierEdits.length > 0)
        ? (['certifyToday', 'certifyToday'] as const)
        : []),
      ...(states.some((state) => state?.pendingCarrierEdits.some(isShown))
        ? (['answerOffice', 'answerOffice', 'answerOffice'] as const)
        : []),
      ...(states.some((state) =>
        Object.values(state?.unassignedDrivingSegments ?? {}).some((segment) => this.ledger.isStrangers(segment)),
      )
        ? (['claimDriving', 'claimDriving'] as const)
        : []),
    ];
  }

  /** A random edit of the driver's time since the day began. */
  private makeEdit(driverId: number): Edit | undefined {
    const firstMs = floorMinutes(firstStartMs()) + MINUTE;
    const minutes = Math.floor((worldNowMs() - firstMs) / MINUTE) - 1;
    if (minutes < 2) return undefined;
    // Most edits are about driving, since that is what a driver would lie about.
    const trips = this.ledger
      .tripsOf(driverId)
      .map(({ startMs, endMs }) => ({ startMs: floorMinutes(startMs), endMs: floorMinutes(endMs) + MINUTE }))
      .filter(({ startMs, endMs }) => startMs >= firstMs && endMs < firstMs + minutes * MINUTE);
    if (trips.length > 0 && this.random.integer(0, 2) > 0)
      return { ...this.random.pick(trips), dutyStatus: this.random.pick(EDITED) };
    const from = this.random.integer(0, minutes - 2);
    const to = this.random.integer(from + 1, minutes - 1);
    return {
      startMs: firstMs + from * MINUTE,
      endMs: firstMs + to * MINUTE,
      dutyStatus: this.random.pick(EDITED),
    };
  }

  editLog(crew: Crew): void {
    const driverId = this.viewSomebody(crew);
    const edit = this.makeEdit(driverId);
    if (!edit) return;
    if (this.random.integer(0, 1)) {
      this.editUpToNow(crew, driverId, edit.startMs);
      return;
    }
    this.enterEdit(crew, driverId, edit);
    // Recorded driving may become personal conveyance or a yard move. From there the driver tries to make it a rest,
    // which it may not become.
    const isHalfWay = edit.dutyStatus === PERSONAL_CONVEYANCE_ID || edit.dutyStatus === YARD_MOVE_ID;
    if (isHalfWay && this.random.integer(0, 2) > 0) {
      const dutyStatus = this.random.pick([OFF_DUTY_ID, SLEEPER_ID, ON_DUTY_ID] as const);
      this.enterEdit(crew, driverId, { ...edit, dutyStatus });
    }
  }

  /** The driver edits the time up to now, and goes on in the new status; but nobody who has parked drives on. */
  private editUpToNow(crew: Crew, driverId: number, startMs: number): void {
    const mayMove = crew.truckId !== undefined && !crew.isTeam;
    const dutyStatus = this.random.pick(mayMove ? [...EDITED, DRIVING_ID, DRIVING_ID, DRIVING_ID] : EDITED.slice(0, 3));
    const nowMs = worldNowMs();
    const endMs = crew.app.select(selectGlobalNowMsWithSecondsPrecision);
    this.enterEdit(crew, driverId, { startMs, endMs, dutyStatus });
    const trip = this.ledger.tripsOf(driverId).at(-1);
    const parkedMs = trip?.vehicleId === crew.truckId ? (trip?.endMs ?? 0) : 0;
    const hasJustParked = dutyStatus === DRIVING_ID && nowMs - parkedMs < STOP_MS;
    if (hasJustParked) {
      this.ledger.addEdit(driverId, { startMs: Math.max(startMs, parkedMs), endMs, dutyStatus: ON_DUTY_ID });
      this.ledger.addStillDriving(driverId, nowMs);
    } else this.ledger.addStatus(driverId, nowMs, dutyStatus);
  }

  private enterEdit({ app }: Crew, driverId: number, edit: Edit): void {
    app.dispatch(
      driverSetDutyStatusForTimeRange({
        ...edit,
        driverId,
        orgId: app.select(selectDriverOrgId) ?? 0,
        groupId: app.select(selectDriverGroupId) ?? 0,
        createdAtMs: app.select(selectGlobalNowMsWithSecondsPrecision),
        annotation: 'Forgot it',
        hasEnableEditingPreviouslyUnassignedTime: false,
      }),
    );
    this.ledger.addEdit(driverId, edit);
    this.tell(driverId, 'makes it', edit);
  }

  certifyToday(crew: Crew): void {
    this.viewSomebody(crew);
    crew.app.dispatch(driverSetHosLogSelectedDate(crew.app.select(selectDriverHosTodayChartCivilDate)));
    crew.app.dispatch(driverHosOnPressCertifyCharts());
  }

  /** The office proposes an edit, which takes the place of earlier proposals that it overlaps. */
  propose(crew: Crew): void {
    const driverId = this.random.pick(crew.driverIds);
    const edit = this.makeEdit(driverId);
    if (!edit) return;
    this.proposals += 1;
    this.tell(driverId, `gets proposal ${this.proposals}`, edit);
    const before = hoursOf(driverId).pendingCarrierEdits;
    hoursLevers.proposeCarrierEdit({ driverId, ...edit, notes: `Proposal ${this.proposals}` });
    const after = hoursOf(driverId).pendingCarrierEdits;
    for (const withdrawn of before.filter((held) => !after.includes(held))) this.ledger.withdraw(driverId, withdrawn);
  }

  /** The driver answers all proposals that the phone shows for the day. */
  answerOffice(crew: Crew, driverId = this.viewSomebody(crew)): void {
    const { app } = crew;
    app.dispatch(driverChangeViewingDriverId(driverId));
    const edits = app.select(selectDriverHosPendingCarrierEdits);
    if (edits.length === 0) return;
    app.dispatch(driverHosCarrierEditNavigateToPendingChart(app.select(selectDriverHosTodayChartCivilDate)));
    for (const edit of edits) {
      // A driver who is asked again says the same: with two phones nobody can tell which answer comes first.
      const accept = this.answers.get(edit.notes) ?? this.random.integer(0, 2) > 0;
      this.answers.set(edit.notes, accept);
      app.dispatch(driverHosCarrierEditSetLogAsChecked({ logMs: edit.startMs, checked: accept }));
      this.ledger.addAnswer(driverId, edit, accept);
      this.tell(driverId, accept ? 'accepts' : 'refuses', { ...edit, dutyStatus: edit.pendingStatusCode });
    }
    app.dispatch(driverAcceptRejectCarrierEditsIntent());
  }

  /** The driver claims honestly: only what a stranger drove, while he himself drove nowhere. */
  claimDriving(crew: Crew): void {
    const { app } = crew;
    const driverId = this.viewSomebody(crew);
    const claimed = app
      .select(selectDriverHosUnignoredUnassignedDrivingSegments)
      .filter((segment) => this.ledger.isStrangers(segment) && !this.ledger.hasDriven(driverId, segment));
    if (claimed.length === 0) return;
    while (app.alert) app.press();
    app.dispatch(driverCreateToggleUnassignedSegmentSelection(claimed));
    app.dispatch(driverShowClaimUnassignedSegmentsConfirmationPrompt());
    // The phone refuses while it believes that the driver drove elsewhere at the time: it may not have heard yet that
    // somebody else took that truck.
    if (!app.alertButtons.has('reusable-verb-certify')) {
      app.press();
      return;
    }
    app.press('reusable-verb-certify');
    for (const segment of claimed) {
      this.ledger.addClaim(driverId, segment);
      this.tell(driverId, 'claims', { ...segment, dutyStatus: DRIVING_ID });
    }
  }

  private tell(driverId: number, does: string, { startMs, endMs, dutyStatus }: Edit): void {
    const time = (ms: number) => new Date(ms).toISOString().slice(11, 19);
    this.say(`  ${driverId} ${does}: ${statusShort(dutyStatus)} ${time(startMs)}-${time(endMs)}`);
  }

  private viewSomebody({ app, driverIds, isTeam }: Crew): number {
    const driverId = this.random.pick(driverIds);
    if (isTeam) app.dispatch(driverChangeViewingDriverId(driverId));
    return driverId;
  }
}
