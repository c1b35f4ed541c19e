import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const ANNOUNCE_MODAL = 'ANNOUNCE_MODAL';
export const ANNOUNCE_MODAL_TEST_ID = 'AnnounceModal';

export type Flags = {
  /** Slug of the retailer's own loyalty programme. */
  readonly loyaltySlug: string;
  /** Place that starts the announcement, for analytics. */
  readonly source: string;
  /** The customer has asked for the announcement, so it is shown even if they have seen it before. */
  readonly forcedOpenModal?: boolean | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ANNOUNCE_MODAL]: {readonly instanceID: string; readonly screenTestID?: string | undefined};
  }
}

export const retailerAnnounce = multiModule<Msg, State, Flags>('fmodule-retailer-announce');
