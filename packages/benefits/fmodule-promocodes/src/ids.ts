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
    /** Shows the codes of a row and uses its instance, which stays when this screen closes. */
    readonly [PROMO_CODE_CARDS_SCREEN_NAME]: {readonly instanceID: string};
  }
}

/**
 * Each checkout starts and ends its own instance. The bottom sheet may open and close many times in between.
 */
export const promocodes = multiModule<Msg, State>('fmodule-promocodes');

export const promocodesBadge = multiModule<BadgeMsg, BadgeState>('promocodes-badge');

export type CardsFlags = {
  /** The tags that select the codes. */
  readonly tags: readonly string[];
  /** Where the row is placed. */
  readonly source: string;
};

/** The promo codes that another feature's page offers in a row. */
export const promoCodeCards = multiModule<CardsMsg, CardsState, CardsFlags>('promo-code-cards');
