/*
 * Lets the user require a person in the events and, where the feature is on, the colors of that
 * person's clothes. Event types and clothing are two separate values in the store, each copied
 * into local state on mount and written back together by "Show events". The edits keep the two in
 * step: choosing a color turns the person requirement on, and turning that off drops the colors.
 */
import { useState } from 'react';
import { withToggled } from '#core/values/lists.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { NEUTRAL_100 } from '#design_system/tokens/palette_constants.ts';
import {
  closeActivityFilterCard,
  workforceVideoSetActivityEventTypes,
  workforceVideoSetActivityPersonDetectionParams,
} from '#workforce_video/activity/activity_actions.ts';
import {
  selectWorkforceVideoActivityEventTypes,
  selectWorkforceVideoActivityPersonDetectionParams,
} from '#workforce_video/activity/activity_selectors.ts';
import type { PersonDetectionParams } from '#workforce_video/activity/activity_types.ts';
import { ClothingSection } from '#workforce_video/activity/cards/clothing_section.tsx';
import {
  WorkforceVideoActivityFilterCardContentComponent,
  WorkforceVideoActivityFilterCardFooterComponent,
  WorkforceVideoActivityFilterCardHeaderComponent,
  WorkforceVideoActivityFilterCardToggleSwitchComponent,
} from '#workforce_video/activity/cards/filter_card_components.tsx';
import { EventTypeBadge } from '#workforce_video/activity/event_type_badge.tsx';
import type { WorkforceVideoFeatures } from '#workforce_video/features/features_constants.ts';
import { workforceVideoFeaturesInitial } from '#workforce_video/features/features_constants.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import { DEFAULT_EVENT_TYPES, PersonDetectionEventType } from '#workforce_video/streams/detection_constants.ts';

/**
 * Empty lists mean that no color is asked for. Shared as the starting value and as the reset
 * value, so it must not be changed in place.
 */
const ANY_CLOTHING: PersonDetectionParams = { clothingColorsUpper: [], clothingColorsLower: [] };

interface Props {
  readonly storedTypes: readonly EventType[];
  /**
   * Undefined until a clothing filter has been stored, in which case the card starts from the
   * empty lists.
   */
  readonly storedClothing: PersonDetectionParams | undefined;
  readonly features: WorkforceVideoFeatures;
  readonly storeTypes: (eventTypes: readonly EventType[]) => void;
  readonly storeClothing: (clothing: PersonDetectionParams) => void;
  readonly close: () => void;
}

function PersonCard({ storedTypes, storedClothing, features, storeTypes, storeClothing, close }: Props) {
  const [eventTypes, setEventTypes] = useState(storedTypes);
  const [clothing, setClothing] = useState(storedClothing ?? ANY_CLOTHING);
  // Derived from the copied list and not kept as state, so the switch cannot disagree with what
  // will be stored.
  const needsPerson = eventTypes.includes(PersonDetectionEventType);

  // The single way to change the person requirement, used by the switch, the header's Clear and
  // the color presses.
  function setNeedsPerson(isOn: boolean): void {
    // The helper flips membership, so it may run only when the state really changes. With the
    // person type already in the list, a call with true would otherwise take it out.
    if (isOn !== needsPerson) setEventTypes(withToggled(eventTypes, PersonDetectionEventType));
    // Colors without a required person would have nothing to apply to. The section's own Clear
    // button is milder: it empties the colors and leaves the person requirement on.
    if (!isOn) setClothing(ANY_CLOTHING);
  }

  return (
    <>
      <WorkforceVideoActivityFilterCardHeaderComponent
        icon={<EventTypeBadge eventType={PersonDetectionEventType} iconColor={NEUTRAL_100} size="large" />}
        onPressClearButton={() => setNeedsPerson(false)}
        title="Person"
      />
      <WorkforceVideoActivityFilterCardContentComponent>
        <WorkforceVideoActivityFilterCardToggleSwitchComponent
          description="Must include a person"
          onChangeSwitchValue={setNeedsPerson}
          value={needsPerson}
        />
        {features.hasAppearanceSearch && (
          <ClothingSection
            clothing={clothing}
            onClear={() => setClothing(ANY_CLOTHING)}
            onPressColor={(garment, color) => {
              // Runs for a press that removes a color too, so taking away the last color still
              // leaves a person required. With true it does not touch the clothing, so it cannot
              // clash with the next line.
              setNeedsPerson(true);
              // Copies the object and replaces one garment's list. If upper holds a single color
              // and that swatch is pressed, upper becomes empty and lower stays as it was.
              setClothing({ ...clothing, [garment]: withToggled(clothing[garment], color) });
            }}
          />
        )}
      </WorkforceVideoActivityFilterCardContentComponent>
      <WorkforceVideoActivityFilterCardFooterComponent
        onPressShowEventsButton={() => {
          storeTypes(eventTypes);
          // Written even if no color is chosen, so after the first "Show events" the store holds
          // empty lists in place of undefined. With the feature off, the section is hidden and the
          // stored colors go back as they came unless the person requirement is turned off.
          storeClothing(clothing);
          close();
        }}
      />
    </>
  );
}

export const WorkforceVideoActivityFilterCardPersonEventComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityFilterCardPersonEvent',
  component: PersonCard,
  selectors: {
    storedTypes: selectWorkforceVideoActivityEventTypes,
    storedClothing: selectWorkforceVideoActivityPersonDetectionParams,
    features: selectWorkforceVideoFeatures,
  },
  mapDispatchToProps: {
    storeTypes: workforceVideoSetActivityEventTypes,
    storeClothing: workforceVideoSetActivityPersonDetectionParams,
    close: closeActivityFilterCard,
  },
  mocks: {
    storedTypes: [DEFAULT_EVENT_TYPES],
    storedClothing: [undefined],
    features: [{ ...workforceVideoFeaturesInitial, hasAppearanceSearch: true }, workforceVideoFeaturesInitial],
  },
});
