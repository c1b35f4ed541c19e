import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {ChipsState} from './state';

/** Whose categories the chips are. */
export const ChipsRetailer = {RETAILER: 'retailer', MULTI_RETAILER: 'multi_retailer'} as const;
export type ChipsRetailer = (typeof ChipsRetailer)[keyof typeof ChipsRetailer];

export type ChipsFlags = {
  /** The list of results that the chips narrow. */
  readonly productsListInstId: string;
  readonly type: ChipsRetailer;
  readonly isEmptyQuerySearch: boolean;
};

/** One instance for each bar of chips. */
export const searchChips = multiModule<Msg, ChipsState, ChipsFlags>('fmodule-search/chips');
