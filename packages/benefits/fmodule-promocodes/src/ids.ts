import {multiModule} from '@lmco/core-runtime';
import type {BadgeMsg} from './badge/messages';
import type {BadgeState} from './badge/state';
import type {Msg as CardsMsg} from './cards/messages';
import type {State as CardsState} from './cards/state';
import type {Msg} from './modal/messages';
import type {State} from './modal/state';

export const MODAL_PROMOCODES_NEW_SCREEN_NAME = 'ModalPromocodesNew';
export const PROMO_CODE_CARDS_SCREEN_NAME = 'PromoCodeCardsScreen';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_PROMOCODES_NEW_SCREEN_NAME]: {readonly instanceID: string};
    /** Shows the codes of a row, which goes on below it. */
    readonly [PROMO_CODE_CARDS_SCREEN_NAME]: {readonly instanceID: string};
  }
}

/** One instance for each checkout, which ends it; the sheet comes and goes. */
export const promocodes = multiModule<Msg, State>('fmodule-promocodes');

export const promocodesBadge = multiModule<BadgeMsg, BadgeState>('promocodes-badge');

export type CardsFlags = {
  /** By which the codes are chosen. */
  readonly tags: readonly string[];
  /** Where the row stands. */
  readonly source: string;
};

/** Codes that somebody else's page offers in a row. */
export const promoCodeCards = multiModule<CardsMsg, CardsState, CardsFlags>('promo-code-cards');
