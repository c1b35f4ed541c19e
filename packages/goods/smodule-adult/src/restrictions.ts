import type {Reason} from './requirements';

/** The kind of thing whose restriction is looked up. */
export const RestrictionEntity = {
  STORE: 'STORE',
  STORES: 'STORES',
  CATEGORY: 'CATEGORY',
  PRODUCT: 'PRODUCT',
  RTE_PRODUCT: 'RTE_PRODUCT',
  SHIPMENT: 'SHIPMENT',
} as const;
export type RestrictionEntity = (typeof RestrictionEntity)[keyof typeof RestrictionEntity];

/** The kind of store that has the restriction. */
export const RestrictionVertical = {
  GROCERY: 'grocery',
  PHARMACY: 'pharmacy',
  RESTAURANT: 'restaurant',
} as const;
export type RestrictionVertical = (typeof RestrictionVertical)[keyof typeof RestrictionVertical];

export type RestrictionItem = {
  readonly title: string;
  readonly description: string;
  readonly image: string;
  /** One of `ERequirementType`, or a newer type that this version doesn't know. */
  readonly prohibitionType: string;
};

type Items = readonly RestrictionItem[] | null | undefined;

export type StoreRestriction = {
  readonly storeId: string;
  readonly storeRestriction?: Items;
  readonly categoryRestriction?: Items;
  readonly productRestriction?: Items;
};

/** The restrictions of each store, as the server sends them. */
export type RestrictionsInfo = {readonly restrictions: readonly StoreRestriction[]};

export const getRestrictionByStoreId = (
  info: RestrictionsInfo | null | undefined,
  storeId: number | string,
): StoreRestriction | undefined =>
  info?.restrictions.find(restriction => String(restriction.storeId) === String(storeId));

const LIST_BY_ENTITY = {
  STORE: 'storeRestriction',
  STORES: 'storeRestriction',
  CATEGORY: 'categoryRestriction',
  PRODUCT: 'productRestriction',
  RTE_PRODUCT: 'productRestriction',
  SHIPMENT: 'productRestriction',
} as const;

/** A store is restricted as a whole. For everything else, the requirements decide. */
export const getRestrictedItem = (
  restriction: StoreRestriction | undefined,
  entity: RestrictionEntity,
  requirements: readonly Reason[] = [],
): RestrictionItem | undefined => {
  const list = LIST_BY_ENTITY[entity];
  const items = restriction?.[list];
  return list === 'storeRestriction'
    ? items?.[0]
    : items?.find(({prohibitionType}) => requirements.some(({type}) => type === prohibitionType));
};

export const getRestrictedItemByStoreId = (
  info: RestrictionsInfo | null | undefined,
  storeId: number | string,
  entity: RestrictionEntity,
  requirements?: readonly Reason[],
): RestrictionItem | undefined =>
  getRestrictedItem(getRestrictionByStoreId(info, storeId), entity, requirements);
