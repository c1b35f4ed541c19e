import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const ANNOUNCE_MODAL = 'ANNOUNCE_MODAL';
export const ANNOUNCE_MODAL_TEST_ID = 'AnnounceModal';

export type Flags = {
  /** The shop's own loyalty programme. */
  readonly loyaltySlug: string;
  /** From where it is opened, for the events. */
  readonly source: string;
  /** The customer asked for it: it shows again. */
  readonly forcedOpenModal?: boolean | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ANNOUNCE_MODAL]: {readonly instanceID: string; readonly screenTestID?: string | undefined};
  }
}

export const retailerAnnounce = multiModule<Msg, State, Flags>('fmodule-retailer-announce');
