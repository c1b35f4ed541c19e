import {NativePackagesPlatform} from '@lmco/core-device';

/** A store as it appears in the phone's search. */
export type SearchItem = {
  readonly id: string;
  readonly title: string;
  readonly domainIdentifier: string;
  readonly keywords?: readonly string[];
};

/** Maximum number of items that one list adds to the search. */
export const LimitStopligthRetailers = 40;

/** The first part of an item's id. */
export const searchTypePhrase = {restaurant: 'restaurant', grossery: 'grossery'} as const;
type Kind = keyof typeof searchTypePhrase;

type SearchableStore = {
  readonly id: number | string;
  readonly name: string;
  readonly retailerId: number | string;
};

const getDomainIdentifier = (part: string): string =>
  `${NativePackagesPlatform.appSystemInfo.module.bundleId}.${part}`;

const makeId = (kind: Kind, {id, retailerId}: SearchableStore): string =>
  `${searchTypePhrase[kind]}_${id}_${retailerId}`;

export const makeShopItem = (store: SearchableStore): SearchItem => ({
  id: makeId('grossery', store),
  title: store.name,
  domainIdentifier: getDomainIdentifier('retailer'),
  keywords: ['gross'],
});

export const makeRestaurantItem = (restaurant: SearchableStore): SearchItem => ({
  id: makeId('restaurant', restaurant),
  title: restaurant.name,
  domainIdentifier: getDomainIdentifier('restaurant'),
});

/** Parses the id of an item. Returns `undefined` for ids that an older version of the app has left behind. */
export const readItemId = (
  id: string,
): {readonly kind: Kind; readonly storeId: number; readonly retailerId: number} | undefined => {
  const [, kind, storeId, retailerId] = /^(restaurant|grossery)_(\d+)_(\d+)$/.exec(id) ?? [];
  return kind ? {kind: kind as Kind, storeId: Number(storeId), retailerId: Number(retailerId)} : undefined;
};
