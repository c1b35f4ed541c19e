import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {SearchItem} from './items';

/**
 * An item that the customer has opened. The fields other than `id` are only known if the item was registered
 * since the app started.
 */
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
/**
 * Notifies the requesting module about every item that the customer opens, including the one that opened the
 * app.
 */
export const makeHandleOpenSearchRequest = effects.handleOpenSearchRequest;
/** Returns the item that opened the app, or `null`. */
export const makeGetCurrentItemSpotligth = effects.getCurrentItem;
