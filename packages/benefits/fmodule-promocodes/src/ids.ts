import {multiModule} from '@lmco/core-runtime';
import type {BadgeMsg} from './badge/messages';
import type {BadgeState} from './badge/state';
import type {Msg} from './modal/messages';
import type {State} from './modal/state';

export const MODAL_PROMOCODES_NEW_SCREEN_NAME = 'ModalPromocodesNew';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_PROMOCODES_NEW_SCREEN_NAME]: {readonly instanceID: string};
  }
}

/** One instance for each checkout, which ends it; the sheet comes and goes. */
export const promocodes = multiModule<Msg, State>('fmodule-promocodes');

export const promocodesBadge = multiModule<BadgeMsg, BadgeState>('promocodes-badge');
