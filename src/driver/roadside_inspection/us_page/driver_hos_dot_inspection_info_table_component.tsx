/*
 * Builds the table of driver, carrier, vehicle and device details for the US report. listLines
 * turns the props into lines of one or two label and value pairs; the table component draws a row
 * for each line and a field for each pair, telling the field whether it shares its line so that it
 * can choose a label width. Store values come from the shared report head selectors and from those
 * added here, while wrappers supply the translation and the theme. Being in Canada changes some
 * labels, adds lines and alters how the distance is formatted.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverHosEldIdentifierForSelectedChartDate,
  selectDriverHosVehiclesForSelectedChartDate,
} from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosCodriversJoinString } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosShippingIdsForSelectedChartDate } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { formatDistanceMeters } from '#driver/hos/texts/odometer_texts.ts';
import type { ReportHeadProps } from '#driver/roadside_inspection/report_head_bindings.tsx';
import { reportHeadMocks, reportHeadSelectors } from '#driver/roadside_inspection/report_head_bindings.tsx';
import { selectDriverHosDotInspectionDistanceMeters } from '#driver/roadside_inspection/vehicles_used_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ReportHeadProps, ThemedProps, TranslateProps {
  readonly codrivers: string;
  /**
   * Besides switching the carrier and main office labels, this adds the two home terminal lines
   * and is passed on to the distance formatter, which then gets 0 instead of 1 as its last
   * argument.
   */
  readonly isInCanada: boolean;
  readonly distanceMeters: number | undefined;
  /**
   * Each vehicle gets one line with its name and VIN. An empty list adds no line, and a missing
   * name or VIN leaves its label with an empty cell.
   */
  readonly vehicles: readonly {
    readonly name?: string | null | undefined;
    readonly vehicleVin?: string | null | undefined;
  }[];
  readonly shippingIds: string;
  readonly eldIdentifier: string;
}

/**
 * The value may be null or undefined so that listLines can pass on store values as they come. The
 * field component turns both into an empty string, so the label still appears.
 */
type Field = readonly [label: string, value: string | null | undefined];

/** Each line has one field, or two. */
function listLines({ carrier, isInCanada, translate, ...props }: Props): readonly (readonly Field[])[] {
  // The declared return type keeps the result a pair; without it TypeScript would infer a plain
  // array that does not fit Field.
  const field = (id: TranslationKey, value: Field[1]): Field => [translate(id), value];
  // Each pair sits in an array of its own, so each takes a full line. The lines are built on every
  // call but spread into the result only in Canada.
  const homeTerminal = [
    [field('hos-label-homeTerminalName', carrier.homeTerminalName)],
    [field('hos-label-homeTerminalAddress', carrier.homeTerminalAddress)],
  ];
  // The order here is the order on screen. A carrier number of 0, null or undefined becomes an
  // empty string through ||, where String alone would print "0" or "undefined". The start hour is
  // padded to two digits before four zeros are added: 0 gives "000000" and 6 gives "060000". Two
  // vehicles make 13 lines in the United States and 15 in Canada; with no vehicles there are 11
  // and 13.
  return [
    [field('hos-label-driverName', props.driverName), field('hos-label-driverId', props.username)],
    [field('hos-label-dlState', props.licenseState), field('hos-label-dlNumber', props.licenseNumber)],
    [field('hos-label-coDriver', props.codrivers)],
    [field('hos-label-usDotNumber', String(carrier.carrierUsDotNumber || ''))],
    [field(isInCanada ? 'hos-label-carrier-canada' : 'hos-label-carrier', carrier.carrierName)],
    [field(isInCanada ? 'hos-label-mainOffice-canada' : 'hos-label-mainOffice', carrier.carrierAddress)],
    ...(isInCanada ? homeTerminal : []),
    [field('reusable-noun-distance', formatDistanceMeters(props.distanceMeters, isInCanada, isInCanada ? 0 : 1))],
    ...props.vehicles.map(({ name, vehicleVin }) => [
      field('hos-label-truckTractorId', name),
      field('hos-label-truckTractorVin', vehicleVin),
    ]),
    [field('hos-label-shippingIds', props.shippingIds), field('hos-label-trailerId', props.trailer)],
    [field('hos-label-exempt', props.isExempt ? 'Y' : 'N')],
    [
      field('reusable-noun-timezone', props.timezone),
      field('hos-label-24hrStartTime', `${String(props.dayStartHour).padStart(2, '0')}0000`),
    ],
    [
      ['ELD ID', props.eldIdentifier],
      ['ELD Provider', 'Korvane'],
    ],
  ];
}

function DriverHosDotInspectionInfoTable(props: Props) {
  const { theme } = props;
  // Fields are keyed by label, so two fields that share a line need different labels. Lines are
  // keyed by position because the labels of the vehicle lines repeat.
  return (
    <GlobalViewComponent style={styles[theme].box} testID="roadside-info-table">
      {listLines(props).map((fields, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: lines hold no state, and those of the vehicles have one label
        <GlobalViewComponent key={index} style={styles[theme].line}>
          {fields.map(([label, value]) => (
            <DriverHosDotInspectionInfoTableField
              key={label}
              isHalf={fields.length > 1}
              label={label}
              theme={theme}
              value={value}
            />
          ))}
        </GlobalViewComponent>
      ))}
    </GlobalViewComponent>
  );
}

interface FieldProps extends ThemedProps {
  readonly label: string;
  readonly value: Field[1];
  readonly isHalf: boolean;
}

function DriverHosDotInspectionInfoTableField({ label, value, isHalf, theme }: FieldProps) {
  const themed = styles[theme];
  return (
    <GlobalViewComponent style={themed.field}>
      <GlobalTextComponent
        fontSize="xs"
        fontWeight="medium"
        styleOverrideDesignSystemWithDesignerApproval={isHalf ? themed.halfLabel : themed.label}
      >
        {label}
      </GlobalTextComponent>
      <GlobalTextComponent fontSize="xs" styleOverrideDesignSystemWithDesignerApproval={themed.value}>
        {value ?? ''}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

// A label takes a sixth of a line, and on a narrow phone as much more as keeps its words whole.
const labelCell = { minWidth: 124, padding: distances.xxs };

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    box: { borderColor: colors.gray300, borderRadius: borderRadii.medium, borderWidth: borderWidths.large },
    line: { flexDirection: 'row', flexWrap: 'wrap' },
    // Wide enough for a VIN: two halves that don't fit side by side stand one under the other.
    field: {
      flexDirection: 'row',
      flex: 1,
      minWidth: 250,
      borderBottomColor: colors.gray300,
      borderBottomWidth: borderWidths.hairline,
    },
    label: { ...labelCell, width: `${100 / 6}%` },
    halfLabel: { ...labelCell, width: `${100 / 3}%` },
    value: { flex: 1, padding: distances.xxs },
  }),
);

/**
 * The shared head bindings are spread first, so a key added below them would replace a shared one
 * of the same name. Selectors and mocks need the same keys, as both stand for the same props.
 */
export const DriverHosDotInspectionInfoTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionInfoTable',
  component: withTranslate(withTheme(DriverHosDotInspectionInfoTable)),
  selectors: {
    ...reportHeadSelectors,
    codrivers: selectDriverHosCodriversJoinString,
    // Boolean makes the prop a strict true or false, so an undefined result would count as not
    // being in Canada.
    isInCanada: (state) => Boolean(selectDriverHosCurrentlyInCanada(state)),
    distanceMeters: selectDriverHosDotInspectionDistanceMeters,
    vehicles: selectDriverHosVehiclesForSelectedChartDate,
    shippingIds: selectDriverHosShippingIdsForSelectedChartDate,
    eldIdentifier: selectDriverHosEldIdentifierForSelectedChartDate,
  },
  mapDispatchToProps: {},
  mocks: {
    ...reportHeadMocks,
    codrivers: ['Eli Whitfield (eli)', ''],
    isInCanada: [false, true],
    distanceMeters: [540_000],
    vehicles: [
      [
        { name: 'Truck 17', vehicleVin: '1KVAHHDR3RL000017' },
        { name: 'Truck 18', vehicleVin: '1KVAHHDR5RL000018' },
      ],
      [],
    ],
    shippingIds: ['BOL-17184'],
    eldIdentifier: ['QX4TKV'],
  },
});
