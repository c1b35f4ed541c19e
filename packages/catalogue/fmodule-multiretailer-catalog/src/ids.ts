import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './catalog/messages';
import type {State} from './catalog/state';
import type {Msg as LinkMsg} from './link/messages';
import type {State as LinkState} from './link/state';

export type MultiretailerCatalogFlags = {
  /** Label of the kind of stores, for example "supermarket". */
  readonly storeType: string;
  readonly shippingAddress: ShipAddress;
  /** Store whose popular queries the search shows. */
  readonly sidForSuggestion?: string | undefined;
};

/** Categories of all stores of a kind that deliver to an address. */
export const multiretailerCatalog = multiModule<Msg, State, MultiretailerCatalogFlags>(
  'fmodule-multiretailer-catalog',
);

/** Parameters of a link: the label of a kind of stores, and one of their categories. */
export type CategoryLink = {readonly label: string; readonly categoryId: string};

/** Processes one link, then ends. */
export const categoryLink = multiModule<LinkMsg, LinkState, CategoryLink>(
  'fmodule-multiretailer-catalog/category-link',
);
