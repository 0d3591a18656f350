import { makeSimpleActionCreator } from '#core/actions.ts';

export const globalRegisterAnimation = makeSimpleActionCreator<{
  readonly name: string;
  readonly animation: () => unknown;
}>('GLOBAL_REGISTER_ANIMATION');
