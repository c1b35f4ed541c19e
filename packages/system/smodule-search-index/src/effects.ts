import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {SearchItem} from './items';

/** What is left of an item when the customer opens it; the rest is there when this run of the app registered it. */
export type OpenedItem = Pick<SearchItem, 'id'> & Partial<SearchItem>;

type Answer<Data> = {readonly resultMsg: AnswerType<Data>};

export const effects = e.effects(
  {
    registerItems: e.payload<{readonly items: readonly SearchItem[]}>(),
    unRegisterItems: e.payload<{readonly items: readonly Pick<SearchItem, 'id'>[]}>(),
    handleOpenSearchRequest: e.payload<Answer<OpenedItem>>(),
    getCurrentItem: e.payload<Answer<OpenedItem | null>>(),
  },
  '@shared-spotlight',
);

export const makeRegisterItems = effects.registerItems;
export const makeUnRegisterItems = effects.unRegisterItems;
/** Tells the asking module of every item that the customer opens, also of the one that opened the app. */
export const makeHandleOpenSearchRequest = effects.handleOpenSearchRequest;
/** Answers with the item through which the app was opened, or null. */
export const makeGetCurrentItemSpotligth = effects.getCurrentItem;
