/*
 * Renders the badge and the gauge to a DOM and reads back their text, stroke and font size. The
 * expected numbers are worked out here, so a changed proportion fails.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { GlobalAlertCountBadgeComponent } from '#design_system/gauges/global_alert_count_badge_component.tsx';
import { GlobalGaugeComponent } from '#design_system/gauges/global_gauge_component.tsx';

test.each([
  [undefined, ''],
  [0, ''],
  [9, '9'],
  [99, '99'],
  [100, '99+'],
])('a badge for %s reads "%s"', (count, text) => {
  expect(render(<GlobalAlertCountBadgeComponent count={count} />).container.textContent).toBe(text);
});

test('half a ring is filled at once, in the color of the gauge', () => {
  const { container } = render(
    <GlobalGaugeComponent color="warning" fillPercent={50} progressLabel="12:00" size={100} />,
  );
  // The unfilled ring is drawn first, the arc second.
  const [, arc] = container.querySelectorAll('circle');
  // Size 100 gives a stroke of 100 / 16 = 6.25.
  const length = 2 * Math.PI * ((100 - 6.25) / 2);
  expect(arc?.getAttribute('stroke')).toBe('#f2af29');
  expect(Number(arc?.getAttribute('stroke-dashoffset'))).toBeCloseTo(length / 2);
});

// 34 / 4 lies below the floor of 12; 150 / 4 is 37.5, which six characters shrink by 5 / 6 to
// 31.25.
test.each([
  [34, '12:00', '12px'],
  [150, '12:00', '37.5px'],
  [150, '100:00', '31.25px'],
])('in a ring of %s "%s" is %s high, so that its last digit shows', (size, progressLabel, fontSize) => {
  render(<GlobalGaugeComponent progressLabel={progressLabel} size={size} testID="value" />);
  expect(screen.getByTestId('value').style.fontSize).toBe(fontSize);
});
