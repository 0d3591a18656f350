import type { ReactNode } from 'react';
import type { Dispatchable } from '#core/store/actions.ts';

export interface MenuItem {
  readonly title: string;
  readonly action?: Dispatchable | undefined;
  readonly key?: string | undefined;
}

export interface MenuSection {
  readonly title: string;
  /** A glyph name of the "MaterialIcon" set. */
  readonly icon?: string | undefined;
  readonly action?: Dispatchable | undefined;
  readonly data: readonly MenuItem[];
}

interface OwnDispatchProps {
  /** Receives the action of a pressed header or item; as a rule it closes the drawer first. */
  readonly ownDispatch: (action: Dispatchable) => void;
}

export interface GlobalMenuProps extends OwnDispatchProps {
  readonly sectionData: readonly MenuSection[];
  readonly footer?: ReactNode;
}

export interface GlobalMenuSectionHeaderProps extends OwnDispatchProps {
  readonly section: MenuSection;
}

export interface GlobalMenuItemProps extends OwnDispatchProps {
  readonly item: MenuItem;
  readonly index: number;
}

export interface GlobalLayoutDrawerProps {
  readonly open: boolean;
  readonly renderDrawer: () => ReactNode;
  /** Called for each report of a closing, so usually twice. */
  readonly onDrawerClose: () => void;
  readonly children?: ReactNode;
}
