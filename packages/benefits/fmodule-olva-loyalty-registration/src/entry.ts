import type {Invoker} from '@lmco/core-runtime';
import type {EOlvaLoyaltyBalanceLoadedSource} from '@lmco/smodule-analytics';
import {EOlvaLoyaltyEntryPoint} from '@lmco/smodule-analytics';

export const OLVA_LOYALTY_ENTRY_POINT = 'OLVA_LOYALTY_ENTRY_POINT_ZERP2';

/** Where the customer asked for their bonuses or for the registration. */
export type EntrySource = 'profile' | 'main_page' | 'deeplink' | 'checkout' | 'order' | 'goals';

/** What the customer came for. They get there once they are a member. */
export type EntryIntent = {readonly sheetOpenedSource: EOlvaLoyaltyEntryPoint} & (
  | {
      readonly name: 'TO_OPEN_BALANCE_MODAL';
      readonly balanceModalOpenedSource: EOlvaLoyaltyBalanceLoadedSource;
    }
  /** The customer returns to the screen that they came from. */
  | {readonly name: 'STAY'}
  /** The module of the chosen goal receives a message when the customer can select the goal. */
  | {readonly name: 'SELECT_GOAL'; readonly choice: Invoker<undefined>}
);

export const STAY_INTENT: EntryIntent = {name: 'STAY', sheetOpenedSource: EOlvaLoyaltyEntryPoint.LkButton};

export type EntryParams = {readonly flags: {readonly intent: EntryIntent}};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** Without an intent, the screen was opened by a link that invites customers to join. */
    readonly [OLVA_LOYALTY_ENTRY_POINT]: Partial<EntryParams>;
  }
}
