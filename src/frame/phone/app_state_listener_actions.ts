import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { AppState } from '#device/system/app_state.ts';

export const globalUpdateAppState = makeSimpleActionCreator<AppState>('GLOBAL_UPDATE_APP_STATE', {
  active: 'active',
  inactive: 'inactive',
  background: 'background',
});
