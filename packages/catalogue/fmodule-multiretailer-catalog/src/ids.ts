import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './catalog/messages';
import type {State} from './catalog/state';
import type {Msg as LinkMsg} from './link/messages';
import type {State as LinkState} from './link/state';

export type MultiretailerCatalogFlags = {
  /** The label of the shops: what kind they are. */
  readonly storeType: string;
  readonly shippingAddress: ShipAddress;
  /** The store by which the search suggests what others look for. */
  readonly sidForSuggestion?: string | undefined;
};

/** The categories of all shops of a kind that deliver to an address. */
export const multiretailerCatalog = multiModule<Msg, State, MultiretailerCatalogFlags>(
  'fmodule-multiretailer-catalog',
);

/** From a link: the label of the shops, and one of their categories. */
export type CategoryLink = {readonly label: string; readonly categoryId: string};

/** Works on one link, and ends with it. */
export const categoryLink = multiModule<LinkMsg, LinkState, CategoryLink>(
  'fmodule-multiretailer-catalog/category-link',
);
