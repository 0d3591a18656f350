/*
 * Lists the cameras of a scan under a heading for each group, or shows a single remark when there
 * is no list to show. The scan's state is looked at first, then the groups, and each camera
 * becomes a row. The selection is not kept here: a press hands the camera's key to the caller,
 * which passes a new selection back down.
 */
import { Fragment } from 'react';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_500 } from '#design_system/tokens/palette_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type {
  CamerasByDisplayGrouping,
  DiscoveryResult,
  DisplayableCamera,
} from '#workforce_video/add_cameras/add_cameras_types.ts';
import {
  workforceVideoAddCamerasStyles,
  workforceVideoAddCamerasTexts,
} from '#workforce_video/add_cameras/forms/add_cameras_styles_constants.ts';
import { AddCamerasRow } from '#workforce_video/add_cameras/forms/form_parts.tsx';

const styles = workforceVideoAddCamerasStyles;
const texts = workforceVideoAddCamerasTexts;

/**
 * The order here is the order on the screen. Each `group` is also the key by which the cameras are
 * looked up in `groups`, so a new section needs a group of the same name there.
 */
const sections = [
  { group: 'korvane', title: 'Korvane Cameras', isSelectable: true },
  { group: 'thirdParty', title: '3rd Party Cameras', isSelectable: true },
  { group: 'previouslyAdded', title: 'Previously added', isSelectable: false },
] as const;

interface Props {
  readonly state: DiscoveryResult['state'];
  readonly groups: CamerasByDisplayGrouping;
  /**
   * Keys of cameras, compared with `camera.key`; neither addresses nor names would match.
   */
  readonly selection: readonly string[];
  readonly onToggle: (key: string) => void;
}

/** What a scan has found, or how it stands. */
export function DiscoveredCameras({ state, groups, selection, onToggle }: Props) {
  // The state goes before the groups: during a scan or after a failed one, cameras that `groups`
  // may hold are not drawn.
  if (state === 'error') return <Remark text="Something has gone wrong" />;
  if (state === 'loading') return <Remark isWaiting text="Scanning for cameras will take up to 20 seconds" />;
  // Sections without cameras are dropped, so no heading stands over an empty list. If none is
  // left, the remark below takes the place of the list.
  const filled = sections.filter(({ group }) => groups[group].length > 0);
  if (filled.length === 0) return <Remark text="No cameras were found for this device." />;
  // A section that isn't selectable gives its rows no press handler and shows them unselected,
  // even if their key is in the selection.
  return filled.map(({ group, title, isSelectable }) => (
    <Fragment key={group}>
      <GlobalTextComponent {...texts.sectionTitle}>{title}</GlobalTextComponent>
      {groups[group].map((camera) => (
        <DiscoveredCamera
          camera={camera}
          isSelected={isSelectable && selection.includes(camera.key)}
          key={camera.key}
          onPress={isSelectable ? () => onToggle(camera.key) : undefined}
        />
      ))}
    </Fragment>
  ));
}

/**
 * The text sits in a view that takes the rest of the line, which leaves it to wrap beside the
 * spinner.
 */
function Remark({ text, isWaiting = false }: { readonly text: string; readonly isWaiting?: boolean }) {
  return (
    <GlobalViewComponent style={styles.line}>
      {isWaiting && <GlobalSpinnerComponent fill={NEUTRAL_500} size={iconSizes.small} />}
      <GlobalViewComponent style={styles.rowContent}>
        <GlobalTextComponent {...texts.rowTitle}>{text}</GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

interface CameraProps {
  readonly camera: DisplayableCamera;
  readonly isSelected: boolean;
  /**
   * Undefined both disables the row and greys its address.
   */
  readonly onPress: (() => void) | undefined;
}

function DiscoveredCamera({ camera: { ipAddress, name, model, isAuthed }, isSelected, onPress }: CameraProps) {
  // Missing or empty parts are filtered out before the join, so no separator is left dangling:
  // "Door" and "M1" give "Door · M1", a model alone gives "M1", and neither gives an empty string,
  // for which the line of details is left out.
  const details = [name, model].filter(Boolean).join(' · ');
  const lock = isAuthed ? 'lock-open' : 'lock';
  // Spreading `false` adds no props, so the disabled colour applies just to rows without a
  // handler. It follows `rowTitle` because the later colour wins.
  return (
    <AddCamerasRow
      isSelected={isSelected}
      note={<GlobalIconComponent color={NEUTRAL_500} name={lock} set="MaterialIcon" size={iconSizes.medium} />}
      onPress={onPress}
      role="checkbox"
      testID={`DiscoveredCamera-${ipAddress}`}
    >
      <GlobalTextComponent {...texts.rowTitle} {...(!onPress && texts.disabled)}>
        {ipAddress}
      </GlobalTextComponent>
      {details !== '' && <GlobalTextComponent {...texts.rowDetails}>{details}</GlobalTextComponent>}
    </AddCamerasRow>
  );
}
