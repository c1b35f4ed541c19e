import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Restaurants from which the customer has ordered, page by page. */
export const RESTAURANTS_ORDERED_LIST_SCREEN = 'RESTAURANTS_ORDERED_LIST_SCREEN';

export type OrderedListFlags = {
  /** A short list on another page, which also ends the instance. */
  readonly isShelf?: boolean;
  readonly initialIsAddressChanged?: boolean;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANTS_ORDERED_LIST_SCREEN]: {readonly flags: OrderedListFlags};
  }
}

export const orderedList = multiModule<Msg, State, OrderedListFlags>('fmodule-restaurants-ordered-list');
export const orderedListModuleDefinitionId = orderedList.moduleId;
