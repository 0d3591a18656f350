/*
 * Shows one earlier submission as a row that can be pressed, with the day as its header and the
 * time of day beneath. Both texts are formatted from the same timestamp: noon on 2 January 2019
 * gives "Jan 2nd 2019" and "12:00 PM" if it is shown in UTC. The row doesn't know which submission
 * it stands for, so the parent has to bind that into `onPress`.
 */
import { formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { ForwardArrow } from '#industrial/manual_entry/forward_arrow.tsx';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

interface Props {
  readonly submissionTs: number;
  readonly onPress: () => void;
}

function ManualEntryAssetManualEntrySubmissionRow({ submissionTs, onPress }: Props) {
  return (
    <GlobalRowComponent
      header={formatDateTime(submissionTs, 'MMM Do YYYY')}
      onPress={onPress}
      rightContent={<ForwardArrow />}
      subheaders={[formatDateTime(submissionTs, 'hh:mm A')]}
      testID="manual-entry-submission"
      useHighlight
    />
  );
}

export const ManualEntryAssetManualEntrySubmissionRowComponent = makeDumbComponent<Props>({
  name: 'ManualEntryAssetManualEntrySubmissionRow',
  component: ManualEntryAssetManualEntrySubmissionRow,
  mocks: { submissionTs: [jan_2_2019_12pm_Utc], onPress: [() => {}] },
});
