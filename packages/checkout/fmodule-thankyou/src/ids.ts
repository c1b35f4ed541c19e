import type {ModuleHandle} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {Flags, State} from './state';

export const ThankYouPageScreens = {
  THANK_YOU_SCREEN: 'THANK_YOU_SCREEN',
  PROMOCODES_SCREEN_NEW: 'PROMOCODES_SCREEN_NEW',
} as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ThankYouPageScreens.THANK_YOU_SCREEN]: {readonly instanceID: string};
  }
}

/** Each placed order has its own instance. Most end without showing their screen. */
export const thankYou = multiModule<Msg, State, Flags>('fmodule-thankyou');
export const thankYouModuleId = thankYou.moduleId;

export const spawnThankYouModule = (
  flags: Flags,
): Promise<readonly [instanceId: string, handle: ModuleHandle<State, Msg>]> => thankYou.spawn(flags);
