import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalGaugeComponent } from '#design_system/gauges/global_gauge_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { mockDialsInfos, mockDialsMap } from '#driver/hos/dials/dial_mocks_constants.ts';
import type { HosDialsInfo, HosDialsMap, HosGaugeInfo } from '#driver/hos/dials/dial_types.ts';
import { selectDriverHosDrivingDialsMap } from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props {
  readonly dialsInfo: HosDialsInfo;
  readonly dialsMap: HosDialsMap;
}

/** A dial whose clock isn't known is left out, and the others close up. */
export function DriverHosDrivingDials({ dialsInfo: { dials, size }, dialsMap }: Props) {
  const diameter = size - 2 * (slotInset + slotSpacing);
  return (
    <GlobalViewComponent style={styles.dials}>
      {dials.map((type) => {
        const info = dialsMap[type];
        // Before the app's first layout there is no room at all.
        return info && diameter > 0 && <Dial key={type} diameter={diameter} info={info} />;
      })}
    </GlobalViewComponent>
  );
}

interface DialProps extends TranslateProps {
  readonly info: HosGaugeInfo;
  readonly diameter: number;
}

function TranslatedDial({ info, diameter, translate }: DialProps) {
  const { type, labelId, labelNumHours, progressSublabelId } = info;
  return (
    <GlobalViewComponent style={styles.slot} testID={`gauge-${type}`}>
      <GlobalGaugeComponent
        color={info.color}
        colorProgressSublabel
        fillPercent={info.fillPercent}
        label={translate(labelId, labelNumHours === undefined ? undefined : { numHours: labelNumHours })}
        progressBarFillPercent={info.progressBarFill}
        progressLabel={info.progressLabel}
        progressSublabel={progressSublabelId && translate(progressSublabelId)}
        size={diameter}
        testID={type}
      />
    </GlobalViewComponent>
  );
}

/** The clocks turn their minutes in different seconds: each dial is drawn for its own alone. */
const Dial = memo(withTranslate(TranslatedDial));

const slotInset = distances.xs;
const slotSpacing = distances.xxs;

const styles = StyleSheet.create({
  dials: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginTop: distances.regular },
  slot: { padding: slotInset, margin: slotSpacing },
});

export const DriverHosDrivingDialsComponent = makeConnectedComponent({
  name: 'DriverHosDrivingDials',
  component: DriverHosDrivingDials,
  selectors: { dialsMap: selectDriverHosDrivingDialsMap },
  mapDispatchToProps: {},
  mocks: { dialsInfo: mockDialsInfos, dialsMap: [mockDialsMap] },
});
