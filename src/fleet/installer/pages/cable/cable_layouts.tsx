/** The four things that the cable's page can say. */

import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ownEntry } from '#core/values/own_keys.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { CableId, euCables } from '#fleet/installer/cables/cable_constants.ts';
import { formatMmy, labelOfSku } from '#fleet/installer/cables/cable_recommendations.ts';
import { installerHelpLinks } from '#fleet/installer/installer_help_constants.ts';
import type { CableRecommendation } from '#fleet/installer/installer_types.ts';
import type { FleetInstallerInputPageProps } from '#fleet/installer/pages/frame/fleet_installer_input_page.tsx';
import { HelpLink } from '#fleet/installer/pages/frame/help_link.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import type { CableImage } from '#fleet/installer/pictures/cable_drawing_constants.ts';
import {
  euCableTypeToImg,
  rp1226Cable,
  TR70CableTypeToImg,
  universalJ1939Cable,
  vgSkuToImg,
} from '#fleet/installer/pictures/cable_drawing_constants.ts';
import { CableDiagramPicture, CablePicture } from '#fleet/installer/pictures/cable_pictures.tsx';
import { navigateToLink } from '#fleet/vehicle_details/outside_links.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';

/**
 * The page's props extend this type, so the page passes its whole props object to
 * `makeCableLayout`. The makers below are plain functions that call no hooks, which is why theme,
 * translate and screen size reach them as fields.
 */
export interface CableLayoutInputs extends ThemedProps, Pick<TranslateProps, 'translate'> {
  /**
   * The order matters: the first entry alone picks the layout, and outside the RP1226 case it also
   * supplies the value to save. An empty list is a valid state and leads to the no-match layout.
   */
  readonly cableRecommendations: readonly CableRecommendation[];
  readonly appLayout: AppLayout;
  readonly tachographCapabilities: boolean;
  readonly isTr90: boolean;
}

/**
 * A maker returns the texts, the body and the string to save together, so what is shown and what
 * is written come from the same branch. Of the four, the tachograph layout alone sets
 * `navBarProps`.
 */
interface CableLayout extends Pick<FleetInstallerInputPageProps, 'navBarProps' | 'header' | 'description'> {
  readonly content: ReactNode;
  /** What Done writes into the checklist. */
  readonly cable: string;
}

const cableTypeHeader = { id: 'fleet-installer-cable-type-title' };
/**
 * Widened to plain strings so that `includes` accepts whatever SKU a recommendation carries, not
 * just the listed ones.
 */
const tachographSkus: readonly string[] = Object.values(euCables.tachograph);

/**
 * The order of the tests is part of the rule. The empty list goes first because the later tests
 * read `first`, and RP1226 comes before the tachograph test, so an RP1226 recommendation gets its
 * own layout even when `tachographCapabilities` is true.
 */
export function makeCableLayout(inputs: CableLayoutInputs): CableLayout {
  const [first] = inputs.cableRecommendations;
  if (!first) return makeNoMatchLayout(inputs);
  if (first.cableId === CableId.rp1226) return makeRp1226Layout(inputs);
  return inputs.tachographCapabilities ? makeEuLayout(first, inputs) : makeSingleCableLayout(first, inputs);
}

function makeNoMatchLayout({ appLayout, translate, theme }: CableLayoutInputs): CableLayout {
  // Both sides of the diagram follow from the screen: a width of 400 gives a picture 240 wide and
  // 0.67 × 240 = 160.8 high.
  const width = 0.6 * appLayout.width;
  return {
    header: { id: 'fleet-installer-no-cable-match-title' },
    description: translate('fleet-installer-no-cable-match-subtitle'),
    content: (
      <GlobalViewComponent style={[fleetInstallerCommonStyles[theme].imageBorder, styles.guide]}>
        <CableDiagramPicture height={0.67 * width} width={width} />
        <HelpLink
          fontWeight="medium"
          text={translate('fleet-installer-cableVerifyViewCableGuide')}
          theme={theme}
          url={installerHelpLinks.cableGuide}
        />
      </GlobalViewComponent>
    ),
    cable: '',
  };
}

/**
 * Reads nothing from the recommendations: both choices are fixed, and the installer decides at the
 * vehicle which one applies. The page doesn't ask which it was, so the saved string names both
 * cables.
 */
function makeRp1226Layout(inputs: CableLayoutInputs): CableLayout {
  const { isTr90, translate, theme } = inputs;
  const renderChoice = (text: string, image: CableImage) => (
    <GlobalViewComponent style={styles.cable}>
      <GlobalTextComponent fontSize="regular" testID="fleet-installer-cable-image-header">
        {text}
      </GlobalTextComponent>
      <FramedCable {...inputs} image={image} />
    </GlobalViewComponent>
  );
  // The device model changes just the SKU in brackets, not the picture. With `isTr90` false the
  // two lines end in (WRH-TR-MSU) and (WRH-TR-MTQ-QS); with it true, in (WRH-TR-NSU) and
  // (WRH-TR-NTQ).
  const withPort = `1. ${translate('fleet-installer-rp1226cableAvailableText')} (${isTr90 ? 'WRH-TR-NSU' : 'WRH-TR-MSU'}).`;
  const withoutPort = `2. ${translate('fleet-installer-rp1226NotAvailableText')} (${isTr90 ? 'WRH-TR-NTQ' : 'WRH-TR-MTQ-QS'}).`;
  return {
    header: { id: 'fleet-installer-cableVerifyCheckForRP1226Port' },
    description: translate('fleet-installer-cableVerifyTuckedBehindTheDashboard'),
    content: (
      <>
        {renderChoice(withPort, rp1226Cable)}
        {renderChoice(withoutPort, universalJ1939Cable)}
        <HelpLink
          text="For more information about the RP1226 cable, click here"
          theme={theme}
          url={installerHelpLinks.rp1226Cable}
        />
      </>
    ),
    cable: '14-pin RP1226 or 9-pin Universal J1939',
  };
}

/**
 * Draws a picture and a SKU line for each recommendation in the given order, but saves the SKU of
 * the first. Unlike the single-cable layout, it saves the raw SKU and not the label.
 */
function makeEuLayout(first: CableRecommendation, inputs: CableLayoutInputs): CableLayout {
  const { cableRecommendations, translate } = inputs;
  // The defaults cover lists shorter than three, where destructuring would give undefined. One
  // recommendation fills `cable1` and leaves the other two empty, and the one-cable description
  // then reads `cable1` alone.
  const [cable1 = '', cable2 = '', cable3 = ''] = cableRecommendations.map(({ cableSku }) => labelOfSku(cableSku));
  const help = {
    rightButton: translate('reusable-verb-help'),
    // Wrapped in a function so that the link opens on the press and not while the layout is being
    // built.
    rightButtonOnPress: () => navigateToLink(installerHelpLinks.remoteTachograph),
  };
  // When the first SKU is not a tachograph one, the spread receives false, which adds no
  // properties, so the bar gets a title without a help button.
  return {
    navBarProps: {
      title: translate('fleet-installer-euCableConfirmNavbarConfirmCable'),
      ...(tachographSkus.includes(first.cableSku) && help),
    },
    header: cableTypeHeader,
    description:
      cableRecommendations.length === 3
        ? translate('fleet-installer-cableVerifyPageDescription3Cables', { cable1, cable2, cable3 })
        : translate('fleet-installer-cableVerifyPageDescription1Cable', { cable: cable1 }),
    content: cableRecommendations.map(({ cableSku }, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the same cable may be listed twice
      <GlobalViewComponent key={index} style={styles.cable}>
        <FramedCable {...inputs} image={ownEntry(euCableTypeToImg, cableSku)} />
        <GlobalTextComponent fontSize="regular" id="fleet-installer-cableVerifySKU" variables={{ cableSku }} />
      </GlobalViewComponent>
    )),
    cable: first.cableSku,
  };
}

/**
 * The picture is looked up by cable type first and by SKU second, so a recommendation whose
 * `cableId` has no entry in the first table can still get a picture. If neither table knows the
 * cable, `image` is undefined, which `FramedCable` accepts.
 */
function makeSingleCableLayout(cable: CableRecommendation, inputs: CableLayoutInputs): CableLayout {
  // One label serves both the description and the saved value, so the installer confirms the same
  // wording that is written. The raw SKU appears separately under the picture.
  const cableLabel = labelOfSku(cable.cableSku);
  return {
    header: cableTypeHeader,
    description: inputs.translate('fleet-installer-cableVerifyPageDescriptionOriginal', {
      car: formatMmy(cable),
      cableLabel,
    }),
    content: (
      <GlobalViewComponent style={styles.cable}>
        <FramedCable {...inputs} image={TR70CableTypeToImg[cable.cableId] ?? ownEntry(vgSkuToImg, cable.cableSku)} />
        <GlobalTextComponent fontSize="regular">{`SKU: ${cable.cableSku}`}</GlobalTextComponent>
      </GlobalViewComponent>
    ),
    cable: cableLabel,
  };
}

function FramedCable({ image, appLayout, theme }: CableLayoutInputs & { readonly image: CableImage | undefined }) {
  // The picture is square and gives up one `xxl` distance and one border on the left and on the
  // right. If those were 24 and 1, a screen 390 wide would leave 390 - 2 × 25 = 340.
  const side = appLayout.width - 2 * (distances.xxl + borderWidths.small);
  return (
    <GlobalViewComponent style={fleetInstallerCommonStyles[theme].imageBorder}>
      <CablePicture height={side} image={image} width={side} />
    </GlobalViewComponent>
  );
}

/**
 * Defined below its users without harm, because they read `styles` when they are called, after the
 * module has finished loading.
 */
const styles = StyleSheet.create({
  cable: { gap: distances.xs, marginBottom: distances.xl },
  guide: { alignItems: 'center', gap: distances.regular, padding: distances.xl },
});
