import type {Invoker} from '@lmco/core-runtime';
import {EOlvaLoyaltyBalanceLoadedSource, EOlvaLoyaltyEntryPoint} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {EntryIntent, EntryParams, EntrySource} from './entry';
import {OLVA_LOYALTY_ENTRY_POINT, STAY} from './entry';

type Entry = {
  readonly source: EntrySource;
  /** A goal that only members can take: its owner hears once the customer is one. */
  readonly choice?: Invoker<undefined>;
};

const intentOf = ({source, choice}: Entry): EntryIntent => {
  if (choice) return {...STAY, name: 'SELECT_GOAL', choice};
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
      return STAY;
    default:
      return {
        name: 'TO_OPEN_BALANCE_MODAL',
        balanceModalOpenedSource: EOlvaLoyaltyBalanceLoadedSource.ProfileBonusesSection,
        sheetOpenedSource: EOlvaLoyaltyEntryPoint.LkButton,
      };
  }
};

export const getOlvaLoyaltyEntryParams = (entry: Entry): EntryParams => ({flags: {intent: intentOf(entry)}});

export const publicOlvaLoyaltyEntryApi = {
  /**
   * Leads a member to the balance, and everybody else to it by way of signing in and joining. From a checkout or an
   * order they come back to it as members.
   */
  open: (entry: Entry) =>
    makeNavigateEffect({name: OLVA_LOYALTY_ENTRY_POINT, params: getOlvaLoyaltyEntryParams(entry)}),
};
