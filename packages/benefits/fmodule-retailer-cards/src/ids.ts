import {multiModule} from '@lmco/core-runtime';
import type {Msg as ListMsg} from './list/messages';
import type {State as ListState} from './list/state';

/** Says that a card is already added, and leads to the list of all cards. */
export const REGISTERED_CARD_MODAL = 'REGISTERED_CARD_MODAL';

/** Where the screen was opened, for analytics. */
export type ListFlags = {readonly source?: string} | undefined;
export type RegisteredFlags = {readonly loyaltySlug: string; readonly source: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly RetailerCards: {readonly flags?: ListFlags};
    readonly [REGISTERED_CARD_MODAL]: {readonly flags: RegisteredFlags};
  }
}

export const retailerCards = multiModule<ListMsg, ListState, ListFlags>('fmodule-retailer-cards');
