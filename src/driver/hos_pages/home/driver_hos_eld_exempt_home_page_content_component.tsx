/*
 * Tells a driver who is exempt from the ELD so, and gives the reason; the home page shows it in
 * place of its usual content.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverHosSettingsEldExemptReason } from '#driver/hos_state/driver_hos_settings_selectors.ts';

function DriverHosEldExemptHomePageContent({
  eldExemptReason,
}: {
  /**
   * Comes from the driver's settings and may be absent. Both texts are rendered either way, and
   * the value goes to the translation unchanged.
   */
  readonly eldExemptReason: string | null | undefined;
}) {
  return (
    <GlobalViewComponent style={styles.notice}>
      <GlobalTextComponent
        fontSize="large"
        fontWeight="medium"
        id="hos-message-driverExemptFromEld"
        textAlign="center"
      />
      <GlobalTextComponent
        fontSize="regular"
        id="hos-home-exempt-reason"
        textAlign="center"
        variables={{ eldExemptReason }}
      />
    </GlobalViewComponent>
  );
}

/**
 * `flex: 1` takes the room the banner and the navigation bar leave on the page, so that the notice
 * stands in the middle of it and not at the top.
 */
const styles = StyleSheet.create({
  notice: { flex: 1, justifyContent: 'center', gap: distances.xs, padding: distances.xl },
});

export const DriverHosEldExemptHomePageContentComponent = makeConnectedComponent({
  name: 'DriverHosEldExemptHomePageContent',
  component: DriverHosEldExemptHomePageContent,
  selectors: { eldExemptReason: selectDriverHosSettingsEldExemptReason },
  mapDispatchToProps: {},
  mocks: { eldExemptReason: ['Vehicle built before 2000', undefined] },
});
