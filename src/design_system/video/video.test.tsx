/*
 * Checks the thumbnail's length label as a user would read it, and that it goes away with the
 * picture.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { GlobalVideoRetrievalThumbnailComponent } from '#design_system/video/global_video_retrieval_thumbnail_component.tsx';

// The middle pair stands on either side of the hour, where the minutes start over.
test.each([
  [10_000, '00:10'],
  [3_599_000, '59:59'],
  [3_600_000, '00:00'],
  [3_900_000, '05:00'],
])('a video of %i ms is labelled %s', (videoLength, label) => {
  const { rerender } = render(
    <GlobalVideoRetrievalThumbnailComponent showVideoLength uri="data:," videoLength={videoLength} />,
  );
  expect(screen.getByText(label)).toBeTruthy();
  rerender(<GlobalVideoRetrievalThumbnailComponent showVideoLength uri="" videoLength={videoLength} />);
  // queryByText returns null for a missing text, where getByText would throw.
  expect(screen.queryByText(label)).toBeNull();
});
