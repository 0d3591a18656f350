import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';

export const globalAppLayoutChange = makeSimpleActionCreator<AppLayout>('GLOBAL_APP_LAYOUT_CHANGE', {
  small: { x: 0, y: 0, width: 100, height: 150 },
});
