/*
 * Draws the plainest alert: a centred title with an optional subtitle in a card, both translated
 * on the way in. It gets no dismiss function and holds no state, so closing it is wholly the work
 * of the component around it.
 */
import { StyleSheet } from 'react-native';
import { AlertCard } from '#alerts/blocking_alerts/alert_card.tsx';
import type { BannerAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface BannerAlertProps {
  readonly blockingAlertId: string;
  readonly content: BannerAlertContent;
}

/** The banner has no control of its own: a press beside it closes it. */
function GlobalBannerAlert({ content, translateProp }: BannerAlertProps & TranslateProps) {
  // Stays undefined where the content has no subtitle, and then the second text isn't drawn at
  // all.
  const subtitle = content.subtitle && translateProp(content.subtitle);
  return (
    <AlertCard>
      <GlobalViewComponent style={styles.body}>
        <GlobalTextComponent
          ellipsizeMode="tail"
          fontSize="large"
          fontWeight="medium"
          numberOfLines={5}
          textAlign="center"
        >
          {translateProp(content.title)}
        </GlobalTextComponent>
        {subtitle && (
          <GlobalTextComponent ellipsizeMode="tail" fontSize="large" numberOfLines={5} textAlign="center">
            {subtitle}
          </GlobalTextComponent>
        )}
      </GlobalViewComponent>
    </AlertCard>
  );
}

/**
 * The two samples cover both shapes of the card, with a subtitle and without.
 */
export const GlobalBannerAlertComponent = makeDumbComponent<BannerAlertProps>({
  name: 'GlobalBannerAlert',
  component: withTranslate(GlobalBannerAlert),
  mocks: {
    blockingAlertId: ['blocking-alert-0'],
    content: [{ title: 'Logs transferred', subtitle: 'The inspector has received your logs.' }, { title: 'Saved' }],
  },
});

/**
 * The gap falls between title and subtitle, so a banner with a title alone gets no empty space
 * beneath it.
 */
const styles = StyleSheet.create({ body: { padding: distances.xl, gap: distances.xs } });
