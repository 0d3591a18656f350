/*
 * Lists a vehicle's fault codes in the shared accordion section, with their number in the heading.
 * The codes come from the store, are formatted to text, and become rows whose titles may wrap.
 * J1939 codes are drawn by a line component of their own, which can open repair instructions;
 * passenger codes are plain text. A feature flag, also read from the store, decides whether the
 * widget shows at all.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { navigateToLink } from '#fleet/vehicle_details/outside_links.ts';
import { selectFleetVehicleShowFaultCodesDevice } from '#fleet/vehicle_details/sections/diagnostics_selectors.ts';
import type {
  AccordionSectionRow,
  FaultCodesDevice,
  TroubleCodes,
} from '#fleet/vehicle_details/sections/diagnostics_types.ts';
import { FleetVehicleShowAccordionSectionComponent } from '#fleet/vehicle_details/sections/fleet_vehicle_show_accordion_section_component.tsx';
import { formatJ1939Code, formatPassengerCode } from '#fleet/vehicle_details/sections/section_rows.ts';
import { selectFleetHasFaultCodes } from '#frame/feature_flags/fleet_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends Pick<TranslateProps, 'translate'> {
  readonly device: FaultCodesDevice | null;
  readonly hasFaultCodes: boolean | undefined;
}

function FleetVehicleShowFaultCodesWidget({ device, hasFaultCodes, translate }: Props) {
  const codes = device?.vehicleCodes?.diagnosticTroubleCodes;
  // The flag may be undefined, which hides the widget just as false does. Codes that are present
  // but hold two empty lists pass this check; the section then draws nothing because it gets no
  // rows.
  if (!hasFaultCodes || !codes) return null;
  // The two kinds are never mixed: passenger codes are used only if the J1939 list is missing or
  // empty. The optional chaining makes both cases falsy.
  const rows: readonly AccordionSectionRow[] = codes.j1939?.length
    ? codes.j1939.map((code, index) => {
        const title = formatJ1939Code(code, translate('reusable-noun-count'));
        const customComponent = (
          <J1939Line key={title} index={index} instructionsUrl={code.volvoRepairInstructionsUrl} title={title} />
        );
        // The title is given beside the component because the section builds its row keys from it.
        // `titleNoEllipsizeMode` has to be true, or the section would ignore the component and
        // draw the title cut to one line.
        return { title, titleNoEllipsizeMode: true, customComponent };
      })
    : (codes.passenger ?? []).map((code) => ({ title: formatPassengerCode(code), titleNoEllipsizeMode: true }));
  // The number in the heading counts rows, not occurrences: a single code with an
  // `occurrenceCount` of 3 adds 1.
  return (
    <FleetVehicleShowAccordionSectionComponent
      accordionRowTitle={`${translate('fleet-vehicle-show-fault-codes')} (${rows.length})`}
      data={rows}
      testIDPrefix="fault-codes"
    />
  );
}

interface LineProps extends ThemedProps, Pick<TranslateProps, 'translate'> {
  readonly index: number;
  readonly title: string;
  /**
   * Null, or an empty string, leaves the line without link text and without a press handler.
   */
  readonly instructionsUrl: string | null;
}

/**
 * The link text is nested inside the title's text so that it flows on after the last word and
 * wraps with it. The touchable surrounds both, so a press on the code itself opens the
 * instructions too. The leading space in the link text separates it from the title.
 */
const J1939Line = withTranslate(
  withTheme(({ index, title, instructionsUrl, theme, translate }: LineProps) => (
    <GlobalTouchableComponent
      autoUseGestureTouchable
      onPress={instructionsUrl ? () => navigateToLink(instructionsUrl) : undefined}
      testID={`fleet-vehicle-show-fault-codes-volvo-repair-instructions-touchable-component-${index}`}
    >
      <GlobalTextComponent fontSize="regular" testID={`fleet-vehicle-show-fault-codes-j1939-title-${index}`}>
        {title}
        {instructionsUrl ? (
          <GlobalTextComponent
            fontColor={themedColors[theme].blue}
            fontSize="regular"
            testID={`fleet-vehicle-show-fault-codes-volvo-repair-instructions-${index}`}
          >
            {` ${translate('fleet-vehicle-show-volvo-repair-instructions')}`}
          </GlobalTextComponent>
        ) : null}
      </GlobalTextComponent>
    </GlobalTouchableComponent>
  )),
);

/**
 * Both lists start empty and `codes` is spread last, so a mock names just the kind it wants to
 * show.
 */
function makeMockDevice(codes: Partial<TroubleCodes>): FaultCodesDevice {
  return { id: 17, vehicleCodes: { diagnosticTroubleCodes: { j1939: [], passenger: [], ...codes } } };
}

export const FleetVehicleShowFaultCodesWidgetComponent = makeConnectedComponent({
  name: 'FleetVehicleShowFaultCodesWidget',
  component: withTranslate(FleetVehicleShowFaultCodesWidget),
  selectors: { device: selectFleetVehicleShowFaultCodesDevice, hasFaultCodes: selectFleetHasFaultCodes },
  mapDispatchToProps: {},
  mocks: {
    device: [
      makeMockDevice({
        j1939: [
          {
            txId: 0,
            occurrenceCount: 3,
            spnId: 110,
            spnDescription: 'Engine Coolant Temperature',
            dtcDescription: null,
            fmiId: 16,
            fmiText: 'High - moderate severity',
            volvoRepairInstructionsUrl: 'https://example.com/110',
          },
        ],
      }),
      makeMockDevice({
        passenger: [{ dtcId: 769, dtcShortCode: 'P0301', dtcDescription: 'Cylinder 1 Misfire Detected' }],
      }),
      null,
    ],
    hasFaultCodes: [true, false],
  },
});
