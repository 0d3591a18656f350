/*
 * Draws the bordered title of an installer page with an optional description under it, using the
 * styles of the given theme. Both texts must already be translated, since nothing here looks up
 * keys.
 */
import type { ReactNode } from 'react';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';

interface Props extends ThemedProps {
  readonly header: string;
  /**
   * A node and not just a string, so a caller can mix links into the text.
   */
  readonly description?: ReactNode;
  readonly headerTestID?: string;
  readonly descriptionTestID?: string;
}

/**
 * Meant to be spread into InstallerHeading, so the keys must match its prop names.
 */
export const singleInputTestIDs = {
  headerTestID: 'fleet-installer-single-input-header',
  descriptionTestID: 'fleet-installer-single-input-description',
} as const;

/** What every installer page begins with. */
export function InstallerHeading({ header, description, headerTestID, descriptionTestID, theme }: Props) {
  const common = fleetInstallerCommonStyles[theme];
  // Only undefined leaves the description out; null or an empty string still creates its text
  // element.
  return (
    <GlobalViewComponent style={common.sectionHeaderContainer}>
      <GlobalViewComponent style={common.headerBorder}>
        <GlobalTextComponent fontSize="xxl" fontWeight="bold" testID={headerTestID}>
          {header}
        </GlobalTextComponent>
      </GlobalViewComponent>
      {description !== undefined && (
        <GlobalTextComponent
          fontColor={themedColors[theme].gray900}
          fontSize="regular"
          fontWeight="light"
          testID={descriptionTestID}
        >
          {description}
        </GlobalTextComponent>
      )}
    </GlobalViewComponent>
  );
}
