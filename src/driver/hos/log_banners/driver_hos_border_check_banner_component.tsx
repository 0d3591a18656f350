/*
 * Shows one fixed warning in the shared band; it holds no state and takes no condition, so whoever
 * renders it decides when it appears.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { WarningBand } from '#driver/hos/log_banners/warning_band.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/** Over hours that are judged as if the driver had crossed a border. */
function DriverHosBorderCheckBanner({ translate }: TranslateProps) {
  return (
    <WarningBand
      testID="driver-hos-border-check-banner"
      text={translate('hos-message-borderCheckEnabledMessage')}
      title={translate('hos-message-borderCheckEnabledTitle')}
    />
  );
}

/**
 * `mocks` is empty because the one prop, `translate`, comes from `withTranslate`.
 */
export const DriverHosBorderCheckBannerComponent = makeDumbComponent({
  name: 'DriverHosBorderCheckBanner',
  component: withTranslate(DriverHosBorderCheckBanner),
  mocks: {},
});
