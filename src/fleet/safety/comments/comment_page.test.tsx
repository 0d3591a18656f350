import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { connectedComponentToDumbComponent } from '#design_system/component_factory.tsx';
import type { DescribedComponent } from '#design_system/component_registry.ts';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { mockComment, mockEventSafetyManagers } from '#fleet/safety/comments/comment_mocks.ts';
import { FleetSafetyEventReviewCommentComponent } from '#fleet/safety/comments/fleet_safety_event_review_comment_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const CommentPage = connectedComponentToDumbComponent(
  FleetSafetyEventReviewCommentComponent as DescribedComponent,
  new Map(),
);

test('a finger that moves over the feed hides the keyboard, which covers half of it', () => {
  const dismiss = vi.spyOn(screenKeyboard.current, 'dismiss');
  showWithStore(<CommentPage activities={[mockComment]} mayRead safetyManagers={mockEventSafetyManagers} />);
  fireEvent.touchMove(screen.getByText(mockComment.authorName));
  expect(dismiss).toHaveBeenCalled();
});
