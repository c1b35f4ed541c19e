import type {Invoker} from '@lmco/core-runtime';
import {EOlvaLoyaltyBalanceLoadedSource, EOlvaLoyaltyEntryPoint} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {EntryIntent, EntryParams, EntrySource} from './entry';
import {OLVA_LOYALTY_ENTRY_POINT, STAY_INTENT} from './entry';

type EntryOptions = {
  readonly source: EntrySource;
  /**
   * For a goal that only members can select. The goal's module receives this message once the customer is a
   * member.
   */
  readonly choice?: Invoker<undefined>;
};

const getEntryIntent = ({source, choice}: EntryOptions): EntryIntent => {
  if (choice) return {...STAY_INTENT, name: 'SELECT_GOAL', choice};
  switch (source) {
    case 'deeplink':
      return {
        name: 'TO_OPEN_BALANCE_MODAL',
        balanceModalOpenedSource: EOlvaLoyaltyBalanceLoadedSource.DeeplinkBalance,
        sheetOpenedSource: EOlvaLoyaltyEntryPoint.Deeplink,
      };
    case 'checkout':
    case 'order':
    case 'goals':
      return STAY_INTENT;
    default:
      return {
        name: 'TO_OPEN_BALANCE_MODAL',
        balanceModalOpenedSource: EOlvaLoyaltyBalanceLoadedSource.ProfileBonusesSection,
        sheetOpenedSource: EOlvaLoyaltyEntryPoint.LkButton,
      };
  }
};

export const getOlvaLoyaltyEntryParams = (entry: EntryOptions): EntryParams => ({
  flags: {intent: getEntryIntent(entry)},
});

export const publicOlvaLoyaltyEntryApi = {
  /**
   * Opens the balance for members. Other customers sign in and join first. If they came from a checkout or an
   * order, they return there as members.
   */
  open: (entry: EntryOptions) =>
    makeNavigateEffect({name: OLVA_LOYALTY_ENTRY_POINT, params: getOlvaLoyaltyEntryParams(entry)}),
};
