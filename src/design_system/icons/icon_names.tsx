/*
 * Maps icon names to translation keys, so that a button showing only an icon can still be
 * announced in words. A caller hands over the button's content; if that is one icon element, its
 * name is looked up in the table. An icon new to such buttons needs an entry, or it yields no key.
 */
import type { ReactNode } from 'react';
import { isValidElement } from 'react';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';

/** What a button does that shows nothing but this icon: a screen reader has no other word for it. */
export const iconNameIds: Readonly<Record<string, TranslationKey | undefined>> = {
  add: 'reusable-verb-add',
  'arrow-back': 'reusable-verb-back',
  'arrow-forward': 'reusable-adverb-next',
  'arrow-upward': 'reusable-verb-send',
  cached: 'reusable-verb-refresh',
  cancel: 'reusable-verb-clear',
  'check-circle': 'reusable-verb-accept',
  'chevron-left': 'reusable-adverb-previous',
  'chevron-right': 'reusable-adverb-next',
  clear: 'reusable-verb-clear',
  close: 'reusable-verb-close',
  delete: 'reusable-noun-delete',
  directions: 'reusable-verb-navigate',
  'dots-three-horizontal': 'reusable-noun-more',
  edit: 'reusable-verb-edit',
  email: 'messages-label-messages',
  'emoji-events': 'reusable-label-myScores',
  'error-outline': 'reusable-label-safetyEvents',
  'exit-to-app': 'home-tile-signout',
  'file-download': 'reusable-verb-download',
  'gps-fixed': 'reusable-label-myLocation',
  grid: 'reusable-noun-layout',
  'help-outline': 'reusable-verb-help',
  link: 'reusable-verb-share',
  menu: 'reusable-noun-menu',
  'more-horiz': 'reusable-noun-more',
  pause: 'reusable-verb-pause',
  phone: 'fleet-safety-callDriver',
  'play-arrow': 'reusable-verb-play',
  refresh: 'reusable-verb-refresh',
  'remove-circle-outline': 'reusable-verb-remove',
  search: 'reusable-verb-search',
  settings: 'reusable-noun-settings',
  'share-apple': 'reusable-verb-share',
  'swap-horiz': 'reusable-verb-switchView',
  tune: 'fleetOverview-mapOptions-title',
  'zoom-out-map': 'fleetOverview-label-showAllAssets',
};

/** Undefined for content that isn't a single icon. */
export function nameIdOfIcon(content: ReactNode): TranslationKey | undefined {
  // The validity check comes first, since text or null has no type to compare. The type is
  // compared by identity, so an icon wrapped in another element gives undefined, as does a name
  // without an entry. The set isn't looked at: "close" gives "reusable-verb-close" whichever font
  // it comes from.
  return isValidElement<{ readonly name: string }>(content) && content.type === GlobalIconComponent
    ? iconNameIds[content.props.name]
    : undefined;
}
