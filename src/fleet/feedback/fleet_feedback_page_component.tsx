/*
 * Puts the shared feedback input on a page of its own, with the admin app's id telling it which
 * app the feedback is for; the page takes no props and keeps no state.
 */
import { GlobalFeedbackInputComponent } from '#alerts/feedback/global_feedback_input_component.tsx';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';

function FleetFeedbackPage() {
  return (
    <GlobalPageComponent testID="FleetFeedbackPage">
      <GlobalFeedbackInputComponent app={MobileAppAppId.admin} />
    </GlobalPageComponent>
  );
}

export const FleetFeedbackPageComponent = makeDumbComponent({
  name: 'FleetFeedbackPage',
  component: FleetFeedbackPage,
  mocks: {},
});
