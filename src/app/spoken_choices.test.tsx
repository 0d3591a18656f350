/*
 * Renders components that offer a choice and reads from the DOM what assistive technology is told:
 * the role and the aria-checked of each choice, in the order of the page. A row of the table names
 * the component, the props that matter to the case and the expected list. The remaining props come
 * from the component's own mocks, so a row stays short and a component with new props needs no
 * change here as long as it has samples for them.
 */
import { createElement } from 'react';
import { expect, test } from 'vitest';
import type { DescribedComponent } from '#design_system/component_registry.ts';
import { DriverDispatchConfirmArrivalCommentComponent } from '#driver/dispatch/arrivals/driver_dispatch_confirm_arrival_comment_component.tsx';
import { DriverDocumentInputFieldOptionSelectComponent } from '#driver/documents/fields/driver_document_input_field_option_select_component.tsx';
import { DriverHosDutyStatusButtonComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_button_component.tsx';
import { DriverScorePagePillComponent } from '#driver/safety/dashboard/driver_score_page_pill_component.tsx';
import { DriverTripPurposeSelectionComponent } from '#driver/trips/details/driver_trip_purpose_selection_component.tsx';
import { FleetMapOptionsIconFilterSectionComponent } from '#fleet/map/options/fleet_map_options_icon_filter_section_component.tsx';
import { ManualEntryEditableSubmissionFieldRowBooleanComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_boolean_component.tsx';
import { ManualEntrySubmissionFieldRowComponent } from '#industrial/manual_entry/manual_entry_submission_field_row_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';
import { WorkforceVideoEventTypePillComponent } from '#workforce_video/activity/filters/event_type_pill_component.tsx';
import { WorkforceVideoRangeButtonsComponent } from '#workforce_video/stream_page/range_buttons_component.tsx';

// A user who doesn't see the frame or the color around a choice hears which one is chosen.
test.each<[string, DescribedComponent, object, readonly string[]]>([
  ['a duty status', DriverHosDutyStatusButtonComponent, { isPressed: true }, ['radio true']],
  ['the span of the scores', DriverScorePagePillComponent, { isActive: false }, ['radio false']],
  [
    'the purpose of a trip',
    DriverTripPurposeSelectionComponent,
    { offersCommute: false },
    ['radio true', 'radio false'],
  ],
  ['the reason for an arrival', DriverDispatchConfirmArrivalCommentComponent, {}, ['radio true', 'radio false']],
  ['an option in a document', DriverDocumentInputFieldOptionSelectComponent, {}, ['radio false', 'radio true']],
  ['the look of the map', FleetMapOptionsIconFilterSectionComponent, {}, ['radio true', 'radio false']],
  ['the time line’s zoom', WorkforceVideoRangeButtonsComponent, {}, ['radio false', 'radio true', 'radio false']],
  ['a filter of the activity', WorkforceVideoEventTypePillComponent, { isActive: true }, ['checkbox true']],
  ['a box on a form', ManualEntryEditableSubmissionFieldRowBooleanComponent, { fieldValue: 1 }, ['checkbox true']],
  ['a box on a form that was sent', ManualEntrySubmissionFieldRowComponent, { fieldValue: '0' }, ['checkbox false']],
])('a screen reader tells whether %s is chosen', (_, component, props, expected) => {
  // mocks holds a list of sample values for each prop, and the first is taken. A prop without a
  // list becomes undefined.
  const samples = Object.entries(component.mocks).map(([name, values]) => [name, values?.[0]]);
  // The row's props are spread last and win over the samples: fieldValue is '0' in the last row,
  // whatever the mocks say.
  const { container } = showWithStore(createElement(component, { ...Object.fromEntries(samples), ...props }));
  // Finds unchosen elements too, as the attribute is then "false" and not absent. The whole list
  // is compared, so a choice too many, or one that lost its attribute, fails the test.
  const choices = [...container.querySelectorAll('[aria-checked]')];
  expect(choices.map((choice) => `${choice.role} ${choice.getAttribute('aria-checked')}`)).toEqual(expected);
});
