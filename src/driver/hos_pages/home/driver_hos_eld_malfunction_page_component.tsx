/*
 * Lists the active faults of the device under two headings, malfunctions first and data
 * diagnostics below. It reads the same two selectors as the badges on the hours page and finds the
 * labels with the same function, so a badge stands for at least one line here. The button at the
 * bottom closes the page.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverHosDataDiagnostics,
  selectDriverHosEldMalfunctions,
} from '#driver/hos/malfunctions/malfunction_selectors.ts';
import type { FaultFlagRecords } from '#driver/hos_pages/home/fault_flags.ts';
import { activeFaultLabelIds } from '#driver/hos_pages/home/fault_flags.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The translate function is needed as a prop because the fault names are joined into one text; the
 * headings pass their key to the text component instead.
 */
interface Props extends TranslateProps {
  readonly hosEldMalfunctions: FaultFlagRecords;
  readonly hosDataDiagnostics: FaultFlagRecords;
  readonly onPressDone: () => void;
}

/** What stands behind the "M" and the "D" of the hours page. */
function DriverHosEldMalfunctionPage({ hosEldMalfunctions, hosDataDiagnostics, onPressDone, translate }: Props) {
  // Guards against records that are not there at all. An empty list is truthy in JavaScript and
  // passes, so a device without faults still gets both headings, each with the word for none.
  if (!hosEldMalfunctions || !hosDataDiagnostics) return null;
  // Each pair holds a heading's translation key and its records; the key also serves as React key
  // and test ID, so it must be unique. `as const` keeps the keys as literal types and the pairs as
  // tuples, which the typed `id` prop and the destructuring below rely on.
  const sections = [
    ['eldMalfunction-label-eldMalfunctionsPresent', hosEldMalfunctions],
    ['eldMalfunction-label-dataDiagnosticEvents', hosDataDiagnostics],
  ] as const;
  // One translated fault per line. Two active faults give two lines with one break between them;
  // with none, the join yields an empty text, which is falsy, and the word for none takes its
  // place.
  const describe = (records: FaultFlagRecords) =>
    activeFaultLabelIds(records)
      .map((id) => translate(id))
      .join('\n') || translate('reusable-pronoun-none');
  return (
    <GlobalPageComponent testID="DriverHosEldMalfunctionPage">
      <GlobalKeyboardAvoidingViewComponent style={styles.fill}>
        <ScrollView contentContainerStyle={styles.body}>
          {sections.map(([headingId, records]) => (
            <GlobalViewComponent key={headingId} style={styles.section}>
              <GlobalTextComponent fontSize="large" fontWeight="bold" id={headingId} textAlign="center" />
              <GlobalTextComponent fontSize="regular" lineHeight="large" testID={headingId} textAlign="center">
                {describe(records)}
              </GlobalTextComponent>
            </GlobalViewComponent>
          ))}
        </ScrollView>
      </GlobalKeyboardAvoidingViewComponent>
      <GlobalButtonDrawerComponent
        primary={{ label: { id: 'reusable-adj-done' }, onPress: onPressDone, testID: 'eldMalfunctionPage_done_button' }}
      />
    </GlobalPageComponent>
  );
}

/**
 * `flexGrow` on the scrolled content, and not a fixed height, centres a short list in the page and
 * still lets a long one grow and scroll.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  body: { flexGrow: 1, justifyContent: 'center', gap: 2 * distances.xl, padding: distances.xl },
  section: { gap: distances.xs },
});

/**
 * The mocks fill one section while the other is empty, so both the joined lines and the word for
 * none can be seen.
 */
export const DriverHosEldMalfunctionPageComponent = makeConnectedComponent({
  name: 'DriverHosEldMalfunctionPage',
  component: withTranslate(DriverHosEldMalfunctionPage),
  selectors: { hosEldMalfunctions: selectDriverHosEldMalfunctions, hosDataDiagnostics: selectDriverHosDataDiagnostics },
  mapDispatchToProps: { onPressDone: popNavigationCallback },
  mocks: {
    hosEldMalfunctions: [[{ powerFault: true, timing: true }], []],
    hosDataDiagnostics: [[], [{ unidentifiedDrivingRecords: true }]],
  },
});
