import type {Invoker} from '@lmco/core-runtime';
import type {EOlvaLoyaltyBalanceLoadedSource} from '@lmco/smodule-analytics';
import {EOlvaLoyaltyEntryPoint} from '@lmco/smodule-analytics';

export const OLVA_LOYALTY_ENTRY_POINT = 'OLVA_LOYALTY_ENTRY_POINT_ZERP2';

/** Where somebody has asked for their bonuses, or for joining. */
export type EntrySource = 'profile' | 'main_page' | 'deeplink' | 'checkout' | 'order' | 'goals';

/** What the customer came for: they get there once they are a member. */
export type EntryIntent = {readonly sheetOpenedSource: EOlvaLoyaltyEntryPoint} & (
  | {
      readonly name: 'TO_OPEN_BALANCE_MODAL';
      readonly balanceModalOpenedSource: EOlvaLoyaltyBalanceLoadedSource;
    }
  /** The page from which they came goes on. */
  | {readonly name: 'STAY'}
  /** Whoever has the chosen goal hears that it can be taken now. */
  | {readonly name: 'SELECT_GOAL'; readonly choice: Invoker<undefined>}
);

export const STAY: EntryIntent = {name: 'STAY', sheetOpenedSource: EOlvaLoyaltyEntryPoint.LkButton};

export type EntryParams = {readonly flags: {readonly intent: EntryIntent}};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** Without an intent it was a link that invites to join. */
    readonly [OLVA_LOYALTY_ENTRY_POINT]: Partial<EntryParams>;
  }
}
