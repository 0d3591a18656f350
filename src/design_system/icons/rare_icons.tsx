import evilFont from 'react-native-vector-icons/Fonts/EvilIcons.ttf?url';
import materialCommunityFont from 'react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf?url';
import octFont from 'react-native-vector-icons/Fonts/Octicons.ttf?url';
import { keepInBrowserCache } from '#device/storage/browser_cache.ts';

/**
 * What a driver may see for the first time without a network, such as the scanner's torch: an icon that can't be fetched
 * is missing until the next start. The fonts are only kept, since opening one costs a cheap phone a tenth of a second.
 */
export async function fetchRareIcons(): Promise<void> {
  await Promise.all([
    import('./material_community_icon.tsx'),
    ...[evilFont, materialCommunityFont, octFont].map(keepInBrowserCache),
  ]);
}
