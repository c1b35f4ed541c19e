import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {ChipsState} from './state';

/** Whether the categories belong to one retailer or to several. */
export const ChipsRetailer = {RETAILER: 'retailer', MULTI_RETAILER: 'multi_retailer'} as const;
export type ChipsRetailer = (typeof ChipsRetailer)[keyof typeof ChipsRetailer];

export type ChipsFlags = {
  /** The results list that the chips filter. */
  readonly productsListInstId: string;
  readonly type: ChipsRetailer;
  readonly isEmptyQuerySearch: boolean;
};

/** One instance for each bar of chips. */
export const searchChips = multiModule<Msg, ChipsState, ChipsFlags>('fmodule-search/chips');
