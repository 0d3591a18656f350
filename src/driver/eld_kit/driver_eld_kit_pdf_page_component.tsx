import { useState } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { hitSlops, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { PdfView } from '#device/media/pdf_view.tsx';
import { deviceLinks } from '#device/system/links.ts';
import { driverEldKitPdfLoaded } from '#driver/eld_kit/eld_kit_actions.ts';
import type { EldResource } from '#driver/eld_kit/eld_kit_constants.ts';
import { eldResources, fallbackLink, fallbackTitle } from '#driver/eld_kit/eld_kit_constants.ts';
import { eldKitFileUrls } from '#driver/eld_kit/eld_kit_files.ts';
import { selectDriverCurrentEldResourceType } from '#driver/eld_kit/eld_kit_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly resource: EldResource;
  readonly goBack: () => void;
  readonly onLoaded: () => void;
}

function DriverEldKitPdfPage({ resource, goBack, onLoaded, theme, translate }: Props) {
  const { titleTranslationId, subtitleTranslationId, subtitle, fileName } = resource;
  const [failedFileName, setFailedFileName] = useState<string>();
  const fail = (error: unknown) => {
    setFailedFileName(fileName);
    crashReports.current.captureException(error);
  };
  return (
    <GlobalPageComponent testID={resource.testID}>
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={goBack}
        subtitle={subtitleTranslationId ? translate(subtitleTranslationId) : subtitle}
        title={translate(titleTranslationId)}
      />
      {fileName && fileName !== failedFileName ? (
        <PdfView
          backgroundColor={themedColors[theme].gray200}
          onError={fail}
          onLoaded={onLoaded}
          url={eldKitFileUrls[fileName]}
        />
      ) : (
        <GlobalRowComponent
          header={translate('eldCabKit-phrase-fallBackLinkDescription')}
          rightContent={<FallbackLink />}
          testID="driver-eld-kit-fallback"
        />
      )}
    </GlobalPageComponent>
  );
}

function FallbackLink() {
  const open = () =>
    deviceLinks.current.open(fallbackLink).catch((error: unknown) => crashReports.current.captureException(error));
  return (
    <GlobalTouchableComponent
      accessibilityLabel="driver-eld-kit-fallback-link"
      hitSlop={touchArea}
      onPress={open}
      testID="driver-eld-kit-fallback-link"
    >
      <GlobalIconComponent set="MaterialIcon" name="link" size={iconSizes.medium} color={colors.blue} />
    </GlobalTouchableComponent>
  );
}

const touchArea = { top: hitSlops.large, right: hitSlops.large, bottom: hitSlops.large, left: hitSlops.large };

export const DriverEldKitPdfPageComponent = makeConnectedComponent({
  name: 'DriverEldKitPdfPage',
  component: withTranslate(withTheme(DriverEldKitPdfPage)),
  selectors: { resource: selectDriverCurrentEldResourceType },
  mapDispatchToProps: { goBack: popNavigationCallback, onLoaded: () => driverEldKitPdfLoaded({}) },
  mocks: { resource: [fallbackTitle, ...Object.values(eldResources)] },
});
