/** The pages of a day's log on the real store, before the local cloud: whichever the route names is drawn. */
import '../apps/as_driver_app.ts';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { AppProviders } from '#app/app_providers.tsx';
import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { driverNavToHosDailyLogPageDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { DriverHosCarrierEditsPageComponent } from '#driver/hos_pages/carrier_edits/driver_hos_carrier_edits_page_component.tsx';
import { DriverHosCertifyLogPageComponent } from '#driver/hos_pages/certifying/driver_hos_certify_log_page_component.tsx';
import { DriverHosCycleChangePageComponent } from '#driver/hos_pages/cycle_changes/driver_hos_cycle_change_page_component.tsx';
import { DriverHosDailyLogPageComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_page_component.tsx';
import { DriverHosExemptionsClaimPageComponent } from '#driver/hos_pages/exemptions/driver_hos_exemptions_claim_page_component.tsx';
import { DriverHosGraphEditPageComponent } from '#driver/hos_pages/graph_edit/driver_hos_graph_edit_page_component.tsx';
import { DriverHosAddRemarkPageComponent } from '#driver/hos_pages/remarks/driver_hos_add_remark_page_component.tsx';
import { DriverHosAdditionalHoursOptionPageComponent } from '#driver/hos_pages/remarks/driver_hos_additional_hours_option_page_component.tsx';
import { DriverHosCreateTeamDriverSwapOptionsComponent } from '#driver/hos_pages/team_driving/driver_hos_create_team_driver_swap_options_component.tsx';
import { GlobalInputTextPageComponent } from '#driver/input_pages/global_input_text_page_component.tsx';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import { useStoreValue } from '#frame/store_binding.tsx';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { startDriverApp } from '../apps/driver_app.ts';

/**
 * The keys are route paths, so the route in the store picks the component. A path without an entry
 * draws nothing, so a test that reaches a further page needs that page added here.
 */
const pages: PageTable = {
  [KorvaneDriverPaths.hosAddRemark]: DriverHosAddRemarkPageComponent,
  [KorvaneDriverPaths.hosAdditionalHoursOptions]: DriverHosAdditionalHoursOptionPageComponent,
  [KorvaneDriverPaths.hosCarrierEdits]: DriverHosCarrierEditsPageComponent,
  [KorvaneDriverPaths.hosCertifyLog]: DriverHosCertifyLogPageComponent,
  [KorvaneDriverPaths.hosCycleChange]: DriverHosCycleChangePageComponent,
  [KorvaneDriverPaths.hosDailyLog]: DriverHosDailyLogPageComponent,
  [KorvaneDriverPaths.hosDailyLogEdit]: DriverHosGraphEditPageComponent,
  [KorvaneDriverPaths.hosExemptionsClaimPage]: DriverHosExemptionsClaimPageComponent,
  [KorvaneDriverPaths.hosTeamDriverSwapOptions]: DriverHosCreateTeamDriverSwapOptionsComponent,
  [KorvaneDriverPaths.inputFormText]: GlobalInputTextPageComponent,
};

/**
 * Reads the route through the store binding, so a navigation action is enough to swap the page and
 * no navigator is needed.
 */
function CurrentPage() {
  const Page = pages[useStoreValue(selectDriverCurrentRoute).path ?? ''];
  return Page ? <Page /> : null;
}

/** Signs the driver in and opens the daily log of `daysAgo`. `prepare` changes the world before that. */
export async function openDailyLog(driver: DemoDriver, daysAgo: number, prepare?: () => void) {
  // The order matters. Starting the app begins the world anew, so `prepare` has to come after it,
  // and before the sign-in, whose first answers must already show the changed world.
  const app = await startDriverApp();
  prepare?.();
  await app.signIn(driver);
  // `openDay` counts back from today's chart, so nothing is rendered or opened until the store can
  // give one. The wait throws if the chart never comes.
  await app.until(selectDriverHosChartDetailForToday);
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <CurrentPage />
      </SafeAreaProvider>
    </AppProviders>,
  );

  /** Long enough for a heartbeat, and for a control to take the next press. */
  const step = (action: () => void) =>
    act(async () => {
      // The press and the 1.1 seconds after it share one `act`, so the redraws they cause are done
      // when the promise resolves. Await each step before the next query, or it may still see the
      // old page.
      action();
      await app.pass(1100);
    });
  // Today is read from the store at each call, not remembered from the start, so a test that
  // passes midnight counts from the new day. If today is 3 June, `openDay(2)` goes to 1 June and
  // `openDay(0)` to today.
  const openDay = (days: number) => {
    const today = app.select(selectDriverHosChartDetailForToday);
    if (!today) throw new Error('The hours have no today');
    return step(() => app.dispatch(driverNavToHosDailyLogPageDate(today.civilDate.addDays(-days))));
  };
  // Navigates only once the pages are mounted, so the caller gets the daily log already drawn and
  // settled.
  await openDay(daysAgo);

  // `getByTestId` throws unless exactly one element matches, so pressing a control that isn't
  // drawn fails the test at that press.
  const press = (testID: string) => step(() => fireEvent.click(screen.getByTestId(testID)));
  return {
    app,
    step,
    openDay,
    press,
    /** The phone's own button, which no page hears of. */
    pressBackButton: () => step(() => app.dispatch(globalPopNavigation())),
    /** Opens the row's picker, and confirms what it shows or so much later. */
    async pickTime(rowTestID: string, laterByMs = 0) {
      // The picker's state is read after the press, because the press is what fills it. Its
      // `onConfirm` is then called directly, as no picker is drawn here. With 08:00 shown and
      // `laterByMs` of 900000, 08:15 is confirmed; a negative number confirms an earlier time.
      await press(rowTestID);
      const { selectedMs = 0, onConfirm } = app.store.getState().globalModalDateTimePicker;
      await step(() => onConfirm?.(selectedMs + laterByMs));
    },
    // The row must lead to the text page, whose field and button are then used. These are three
    // steps, so 3.3 seconds go by on the test's clock.
    async enterText(rowTestID: string, value: string) {
      await press(rowTestID);
      await step(() => fireEvent.change(screen.getByTestId('globalInputTextPage-text-input'), { target: { value } }));
      await press('globalInputTextPage-confirm-button');
    },
  };
}

export const textOf = (testID: string) => screen.getByTestId(testID).textContent;
/** A button says so by fading. */
export const isDisabled = (testID: string) => {
  // The fade is looked for in the whole markup of the control, so a faded child counts as well as
  // the control itself. Either sign is enough.
  const control = screen.getByTestId(testID);
  return control.getAttribute('aria-disabled') === 'true' || control.outerHTML.includes('opacity: 0.5');
};
