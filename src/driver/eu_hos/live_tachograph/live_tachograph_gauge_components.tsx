/*
 * Draws three captioned tachograph gauges: the time until a break, the daily driving time left,
 * and the shift so far against the daily rest. Each exported gauge hands its raw times and counts
 * to a function from gauge_readings.ts, which settles the colour, fill, label and caption. The
 * shared Gauge then lays that reading out, and the container puts the caption under it. No state
 * is kept here, so a gauge changes when its props or the language do.
 */
import type { ReactNode } from 'react';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalGaugeComponent } from '#design_system/gauges/global_gauge_component.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { TachographGaugeReading } from '#driver/eu_hos/live_tachograph/gauge_readings.ts';
import {
  readDailyDriveGauge,
  readDailyRestGauge,
  readUntilBreakGauge,
} from '#driver/eu_hos/live_tachograph/gauge_readings.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';

interface ContainerProps {
  readonly labelId: TranslationKey;
  /** The caption's. */
  readonly testID: string;
  readonly children: ReactNode;
}

/**
 * The caption is passed on as a translation id and not as text, so a caller needs no translate
 * function for it.
 */
function DriverLiveTachographGaugeContainer({ labelId, testID, children }: ContainerProps) {
  return (
    <GlobalViewComponent style={styles.container}>
      {children}
      <GlobalTextComponent fontSize="small" fontWeight="medium" id={labelId} testID={testID} textAlign="center" />
    </GlobalViewComponent>
  );
}

export const DriverLiveTachographGaugeContainerComponent = makeDumbComponent({
  name: 'DriverLiveTachographGaugeContainer',
  component: DriverLiveTachographGaugeContainer,
  mocks: {
    labelId: ['liveTacho-gaugeLabel-untilBreak'],
    testID: ['gauge'],
    children: [<GlobalPlaceholderComponent key="gauge" description="gauge" />],
  },
});

interface Sized {
  /**
   * Side of the gauge, and the width of the column that holds gauge and caption.
   */
  readonly size: number;
}

/**
 * The outer view is as wide as the gauge, which keeps a long caption from widening the column. The
 * sublabel has to be translated here because the gauge takes plain text, and a reading without a
 * sublabelId skips that call. The caption's testID is the gauge's own with "Label" added, so tests
 * can tell the two apart.
 */
const Gauge = withTranslate(
  ({
    reading,
    size,
    testID,
    translate,
  }: Sized & TranslateProps & { readonly reading: TachographGaugeReading; readonly testID: string }) => (
    <GlobalViewComponent style={{ width: size }}>
      <DriverLiveTachographGaugeContainerComponent labelId={reading.captionId} testID={`${testID}Label`}>
        <GlobalGaugeComponent
          color={reading.color}
          fillPercent={reading.fillPercent}
          progressLabel={reading.label}
          progressSublabel={reading.sublabelId && translate(reading.sublabelId)}
          size={size}
          testID={testID}
        />
      </DriverLiveTachographGaugeContainerComponent>
    </GlobalViewComponent>
  ),
);

/**
 * Mock times are written in hours and turned into milliseconds: inHours(2, -0.5, 0) gives 7200000,
 * -1800000 and 0.
 */
const inHours = (...hours: number[]) => hours.map((count) => count * MILLISECONDS_IN_HOUR);

/**
 * The time is in milliseconds, may be undefined while it isn't known, and goes below zero once the
 * break is overdue, so the reading has to cope with all three. It is worked out inside memo, and
 * so again only when the time or the size changes.
 */
export const DriverLiveTachographUntilBreakGaugeComponent = makeDumbComponent<
  Sized & { readonly timeUntilBreak: number | undefined }
>({
  name: 'DriverLiveTachographUntilBreakGauge',
  component: memo(({ timeUntilBreak, size }) => (
    <Gauge reading={readUntilBreakGauge(timeUntilBreak)} size={size} testID="driver-liveTacho-untilBreakGauge" />
  )),
  mocks: { timeUntilBreak: inHours(2, -0.5, 0), size: [110] },
});

/**
 * The count of extended drives goes into the reading beside the time left, so the same remaining
 * time can read differently for another count. The mocks pair 0 and 2 extensions with time in
 * hand, little time and an overrun of one hour.
 */
export const DriverLiveTachographRemainingDailyDriveGaugeComponent = makeDumbComponent<
  Sized & { readonly remainingDailyDriveTime: number | undefined; readonly numExtendedDriveTimeTaken: number }
>({
  name: 'DriverLiveTachographRemainingDailyDriveGauge',
  component: memo(({ remainingDailyDriveTime, numExtendedDriveTimeTaken, size }) => (
    <Gauge
      reading={readDailyDriveGauge(remainingDailyDriveTime, numExtendedDriveTimeTaken)}
      size={size}
      testID="driver-liveTacho-remainingDailyGauge"
    />
  )),
  mocks: { remainingDailyDriveTime: inHours(5, 0.75, -1), numExtendedDriveTimeTaken: [0, 2], size: [110] },
});

/**
 * Unlike the other two gauges, this one takes time already spent, which grows through the shift.
 * It can't be undefined: a caller without a running shift passes 0, the last of the mocked times.
 */
export const DriverLiveTachographUntilDailyRestGaugeComponent = makeDumbComponent<
  Sized & { readonly totalShiftTime: number; readonly numReducedDailyRestTaken: number }
>({
  name: 'DriverLiveTachographUntilDailyRestGauge',
  component: memo(({ totalShiftTime, numReducedDailyRestTaken, size }) => (
    <Gauge
      reading={readDailyRestGauge(totalShiftTime, numReducedDailyRestTaken)}
      size={size}
      testID="driver-liveTacho-untilDailyRestGauge"
    />
  )),
  mocks: { totalShiftTime: inHours(12, 14.5, 19.5, 0), numReducedDailyRestTaken: [1, 3], size: [110] },
});

const styles = StyleSheet.create({ container: { alignItems: 'center', gap: distances.xs } });
