/*
 * Draws a titled section with up to three parts under the title, in a fixed order: a text, free
 * content, and links. A part that is left out takes no room, as its wrapper isn't drawn either.
 * The title and the body go to the text component as ids, while link texts are translated here
 * before HelpLink gets them.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { HelpLink } from '#fleet/installer/pages/frame/help_link.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * Callers give neither translate nor theme, as the two wrappers below supply them.
 */
interface Props extends ThemedProps, Pick<TranslateProps, 'translate'> {
  /** Translation keys, as are the links' texts. */
  readonly title: string;
  readonly body?: string;
  /**
   * Gets its top padding here, so content should not begin with padding of its own.
   */
  readonly subBodyContent?: ReactNode;
  /**
   * The texts must differ within one list, because each is also its link's React key.
   */
  readonly kbLinks?: readonly { readonly text: string; readonly url: string }[];
}

/** A section of a help page. */
export const Tip = withTranslate(
  withTheme(function Tip({ title, body, subBodyContent, kbLinks, translate, theme }: Props) {
    // The side margin in bodyContainer is the one that the calibration page subtracts when it
    // sizes its pictures, so the two have to change together.
    const common = fleetInstallerCommonStyles[theme];
    return (
      <GlobalViewComponent style={[common.bodyContainer, common.bodyPadding]}>
        <GlobalTextComponent fontSize="regular" fontWeight="bold" id={title} />
        {body && <GlobalTextComponent fontSize="regular" fontWeight="light" id={body} />}
        {subBodyContent && <GlobalViewComponent style={common.paddingTopXl}>{subBodyContent}</GlobalViewComponent>}
        {kbLinks?.map(({ text, url }) => (
          <GlobalViewComponent key={text} style={styles.link}>
            <HelpLink text={translate(text)} theme={theme} url={url} />
          </GlobalViewComponent>
        ))}
      </GlobalViewComponent>
    );
  }),
);

const styles = StyleSheet.create({ link: { paddingTop: distances.small } });
