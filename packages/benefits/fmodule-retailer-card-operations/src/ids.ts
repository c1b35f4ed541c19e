import {makeNavigateEffect} from '@lmco/smodule-navigation';

/** The bottom sheet for cards that are added by their number. */
export const ADD_RETAILER_CARD_MODAL = 'ADD_RETAILER_CARD_MODAL';
/** The bottom sheet for cards that the retailer finds by the customer's phone number. */
export const PHONE_AUTH_MODAL = 'PHONE_AUTH_MODAL';

/** The loyalty programme, given by its own slug or by the slug of a retailer that takes part in it. */
export type CardQuery =
  | {readonly type: 'by_loyalty_slug'; readonly loyaltySlug: string}
  | {readonly type: 'by_retailer_slug'; readonly retailerSlug: string};

export type CardSource = 'announcement' | 'cart' | 'retailerMain' | 'checkout' | 'cardCatalog';

export type Flags = {readonly query: CardQuery; readonly source: CardSource};

type Params = {readonly flags: Flags};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADD_RETAILER_CARD_MODAL]: Params;
    readonly [PHONE_AUTH_MODAL]: Params;
  }
}

export const makeOpenAddCardModalEffect = (flags: Flags) =>
  makeNavigateEffect({name: ADD_RETAILER_CARD_MODAL, params: {flags}});
