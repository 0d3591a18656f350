/** What the five forms of the add-cameras page share. */

import type { ReactElement, ReactNode } from 'react';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_500, WHITE } from '#design_system/tokens/palette_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { WorkforceVideoCamerasAddForm } from '#workforce_video/add_cameras/add_cameras_types.ts';
import {
  workforceVideoAddCamerasStyles,
  workforceVideoAddCamerasTexts,
} from '#workforce_video/add_cameras/forms/add_cameras_styles_constants.ts';
import { Button } from '#workforce_video/add_cameras/forms/button.tsx';

const styles = workforceVideoAddCamerasStyles;
const texts = workforceVideoAddCamerasTexts;

/**
 * The props that a form gets from its parent; the forms extend them with what their selectors and
 * actions supply.
 */
export interface AddCamerasFormProps {
  readonly form: WorkforceVideoCamerasAddForm;
}

/**
 * Takes a whole form and not a patch. A caller that wants to keep the other values has to spread
 * the current form first, and one that passes just a step drops them.
 */
export type AddCamerasFormHandler = (form: WorkforceVideoCamerasAddForm) => void;

interface HeaderProps {
  readonly title: string;
  /**
   * Left out when undefined; an empty string would still draw its line of text.
   */
  readonly subtitle?: string;
  readonly icon?: ReactElement;
  readonly testID?: string;
}

export function AddCamerasHeader({ title, subtitle, icon, testID }: HeaderProps) {
  return (
    <GlobalViewComponent style={styles.header} testID={testID}>
      <GlobalViewComponent style={styles.line}>
        {icon}
        <GlobalTextComponent {...texts.title}>{title}</GlobalTextComponent>
      </GlobalViewComponent>
      {subtitle !== undefined && <GlobalTextComponent {...texts.subtitle}>{subtitle}</GlobalTextComponent>}
    </GlobalViewComponent>
  );
}

interface FooterProps {
  readonly backLabel?: string;
  readonly onBack: () => void;
  readonly forwardLabel: string;
  readonly forwardTestID?: string;
  readonly onForward: () => void;
  /**
   * Disables the forward button without a spinner, for a step that is still incomplete.
   */
  readonly canGoOn?: boolean;
  /**
   * Disables the forward button too, but with a spinner in place of its label.
   */
  readonly isBusy?: boolean;
}

/**
 * Busy or incomplete affects the forward button alone; Back can be pressed at any time, even
 * during a request. The default test ID is shared by the steps that don't name their own.
 */
export function AddCamerasFooter(props: FooterProps) {
  const { backLabel = 'Back', forwardTestID = 'Button-next', canGoOn = true, isBusy = false } = props;
  return (
    <GlobalViewComponent style={styles.footer} testID="Buttons">
      <Button fontColor={NEUTRAL_500} onPress={props.onBack} style={styles.backwardButton} testID="Button-back">
        {backLabel}
      </Button>
      <Button
        disabled={isBusy || !canGoOn}
        fontColor={WHITE}
        onPress={props.onForward}
        spinner={isBusy}
        style={styles.forwardButton}
        testID={forwardTestID}
      >
        {props.forwardLabel}
      </Button>
    </GlobalViewComponent>
  );
}

/**
 * The row holds no state: the caller decides what is selected and what a press does.
 */
interface RowProps {
  readonly children: ReactNode;
  readonly note?: ReactNode;
  readonly isSelected: boolean;
  /** Whether other rows may be selected beside this one. */
  readonly role: 'checkbox' | 'radio';
  /** Undefined for a row that can't be pressed. */
  readonly onPress: (() => void) | undefined;
  readonly testID: string;
}

/**
 * The selected style comes after the base style because it overrides its border colour. It leaves
 * the border's width alone, so a row keeps its size when selected. The children take the free
 * width, which pushes the note to the end of the row.
 */
export function AddCamerasRow({ children, note, isSelected, role, onPress, testID }: RowProps) {
  return (
    <GlobalTouchableComponent
      aria-checked={isSelected}
      disabled={!onPress}
      doNotDebounce
      onPress={onPress}
      role={role}
      style={[styles.row, isSelected && styles.selectedRow]}
      testID={testID}
    >
      <GlobalViewComponent style={styles.rowContent}>{children}</GlobalViewComponent>
      {note}
    </GlobalTouchableComponent>
  );
}

/**
 * Meant for a parent with the shared list's padding: its negative right margin is as large as that
 * padding, and elsewhere it could stick out.
 */
export function AddCamerasDivider() {
  return <GlobalViewComponent style={styles.divider} />;
}
