import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const REVIEWS_LIST_SCREEN = 'REVIEWS_LIST_SCREEN';

export type ReviewedRetailer = {
  readonly name: string;
  readonly logoUrl?: string | undefined;
  readonly backgroundColor?: string | undefined;
  readonly rating?: {readonly value?: number | undefined; readonly reviewsCount: number} | null | undefined;
};

export type Flags = {
  /** Whoever comes by the address doesn't know it. */
  readonly retailer?: ReviewedRetailer | undefined;
  /** The store whose guests speak. */
  readonly storeId: number | string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [REVIEWS_LIST_SCREEN]: Flags & {readonly screenTestID?: string};
  }
}

export const retailerReviews = multiModule<Msg, State, Flags>('retailer-reviews');
