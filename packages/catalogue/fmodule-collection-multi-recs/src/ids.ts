import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Screen with the products of one collection. */
export const COLLECTION_MULTI_RECS_SCREEN = 'COLLECTION_MULTI_RECS_SCREEN';

export const LIMIT_PAGE = 24;
export const PRODUCTS_CHUNK_SIZE = 2;
/** Height of the bar with the stores that have the collection. */
export const PRODUCT_CENTRIC_BAR_HEIGHT = 44;

export type CollectionFlags = {
  readonly blockId: string | number;
  readonly name: string;
  /** Store to show first. By default, the first one that has the collection. */
  readonly storeId?: number | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [COLLECTION_MULTI_RECS_SCREEN]: {readonly flags: CollectionFlags};
  }
}

export const collection = multiModule<Msg, State, CollectionFlags>('fmodule-collection-multi-recs');
export const {moduleId} = collection;
