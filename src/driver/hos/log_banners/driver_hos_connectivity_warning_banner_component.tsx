/*
 * Puts one fixed warning into the shared band; it doesn't look at the network or at the logs' age
 * itself, so the caller has to render it at the right moment.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { WarningBand } from '#driver/hos/log_banners/warning_band.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/** Over older logs: the way back to the current ones needs a network. */
function DriverHosConnectivityWarningBanner({ translate }: TranslateProps) {
  return (
    <WarningBand
      testID="driver-hos-connectivity-warning-banner"
      text={translate('oldLogs-banner-connectivityWarning')}
      title={translate('reusable-noun-warning')}
    />
  );
}

/**
 * With `translate` supplied by the wrapper, no prop is left to mock.
 */
export const DriverHosConnectivityWarningBannerComponent = makeDumbComponent({
  name: 'DriverHosConnectivityWarningBanner',
  component: withTranslate(DriverHosConnectivityWarningBanner),
  mocks: {},
});
