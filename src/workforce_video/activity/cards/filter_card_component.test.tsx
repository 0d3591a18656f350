/*
 * Checks both ways of leaving an open filter card without applying it, and that a closed card no
 * longer holds on to the back button.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { createStore } from '#app/store.ts';
import { backButton, pressBack } from '#device/input/back_button.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { workforceVideoSetActivityOpenFilterType } from '#workforce_video/activity/activity_actions.ts';
import { ActivityFilterType } from '#workforce_video/activity/activity_constants.ts';
import { WorkforceVideoActivityFilterCardComponent } from '#workforce_video/activity/cards/filter_card_component.tsx';
import { workforceVideoAppLogic } from '#workforce_video/workforce_video_app_logic.ts';

test('a press beside the card or on the back button closes it, and the next one on that button is the page’s', () => {
  // Holds the handlers that are registered at the moment, so the test can send a press to them and
  // see when one is gone.
  const handlers = new Set<() => boolean>();
  const restore = backButton.replace({
    onPress(handle) {
      handlers.add(handle);
      return () => void handlers.delete(handle);
    },
  });
  // Puts the real back button back even if an expectation below fails.
  onTestFinished(restore);
  const store = createStore(workforceVideoAppLogic);
  render(
    <StoreProvider store={store}>
      <WorkforceVideoActivityFilterCardComponent />
    </StoreProvider>,
  );
  const open = () => act(() => store.dispatch(workforceVideoSetActivityOpenFilterType(ActivityFilterType.Motion)));
  const findMask = () => screen.queryByTestId('workforce-video-activity-filter-card');

  open();
  fireEvent.click(screen.getByTestId('workforce-video-activity-filter-card'));
  expect(findMask()).toBeNull();

  // Opened anew, since the click on the mask has already closed the card.
  open();
  act(() => void pressBack(handlers));
  expect(findMask()).toBeNull();
  // False means that no handler took the press: closing the card must have removed its own.
  expect(pressBack(handlers)).toBe(false);
});
