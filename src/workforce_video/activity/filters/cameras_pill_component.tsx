import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { WorkforceVideoFilterPillComponent } from '#workforce_video/activity/filters/filter_pill_component.tsx';
import { SvgWorkforceVideoMulticam } from '#workforce_video/layout/sites_glyphs.tsx';

interface Props {
  /** The ids of the selected cameras' streams. */
  readonly selectedCameraIds: readonly number[] | undefined;
  readonly onPressFilterPill: () => void;
}

function WorkforceVideoCamerasPill({ selectedCameraIds, onPressFilterPill }: Props) {
  return (
    <WorkforceVideoFilterPillComponent
      active={Boolean(selectedCameraIds?.length)}
      onPress={onPressFilterPill}
      name="Cameras"
      testID="activity-pill-cameras"
    >
      <SvgWorkforceVideoMulticam />
    </WorkforceVideoFilterPillComponent>
  );
}

export const WorkforceVideoCamerasPillComponent = makeDumbComponent<Props>({
  name: 'WorkforceVideoCamerasPill',
  component: WorkforceVideoCamerasPill,
  mocks: { selectedCameraIds: [undefined, [1]], onPressFilterPill: [() => {}] },
});
