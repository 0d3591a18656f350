/*
 * Shows the form that belongs to the current step of the add-cameras flow. The form is read from
 * the store and handed down as the single prop, so a change of step in the slice is what swaps the
 * screen. Each arrival at a step also puts a fresh touch shield over the page for a moment.
 */
import type { ComponentType } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { ArrivalShield } from '#design_system/navigators/touch_shield.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import { selectWorkforceVideoCamerasAddForm } from '#workforce_video/add_cameras/add_cameras_selectors.ts';
import {
  initialWorkforceVideoCamerasAddState,
  mockWorkforceVideoCamerasAddState,
} from '#workforce_video/add_cameras/add_cameras_state.ts';
import type { WorkforceVideoCamerasAddForm } from '#workforce_video/add_cameras/add_cameras_types.ts';
import { WorkforceVideoFormAuthComponent } from '#workforce_video/add_cameras/forms/form_auth_component.tsx';
import { WorkforceVideoFormCamerasComponent } from '#workforce_video/add_cameras/forms/form_cameras_component.tsx';
import { WorkforceVideoFormCreateComponent } from '#workforce_video/add_cameras/forms/form_create_component.tsx';
import { WorkforceVideoFormReviewComponent } from '#workforce_video/add_cameras/forms/form_review_component.tsx';
import { WorkforceVideoInputGatewayComponent } from '#workforce_video/add_cameras/forms/input_gateway_component.tsx';

interface Props {
  readonly form: WorkforceVideoCamerasAddForm;
}

/**
 * `satisfies` makes the type check fail when a step has no form here, so a new step cannot be
 * added to the type alone.
 */
const formsByStep = {
  gateway: WorkforceVideoInputGatewayComponent,
  cameras: WorkforceVideoFormCamerasComponent,
  auth: WorkforceVideoFormAuthComponent,
  create: WorkforceVideoFormCreateComponent,
  review: WorkforceVideoFormReviewComponent,
} satisfies Record<WorkforceVideoCamerasAddForm['step'], ComponentType<Props>>;

function CamerasAddPage({ form }: Props) {
  // The annotation turns the union of five components into one type that takes `form`, which JSX
  // can render.
  const Form: ComponentType<Props> = formsByStep[form.step];
  // The shield's `key` is the step, so React mounts a new one when the step changes. Without it
  // the old, expired shield would stay mounted, and the second press of a double tap could hit a
  // button of the next step.
  return (
    <GlobalPageComponent backgroundColor={WHITE} orientationLock="portrait" testID="WorkforceVideoCamerasAddPage">
      <Form form={form} />
      <ArrivalShield key={form.step} />
    </GlobalPageComponent>
  );
}

/**
 * The page itself dispatches nothing, hence the empty `mapDispatchToProps`.
 */
export const WorkforceVideoCamerasAddPageComponent = makeConnectedComponent({
  name: 'WorkforceVideoCamerasAddPage',
  component: CamerasAddPage,
  selectors: { form: selectWorkforceVideoCamerasAddForm },
  mapDispatchToProps: {},
  mocks: { form: [initialWorkforceVideoCamerasAddState.form, mockWorkforceVideoCamerasAddState.form] },
});
