import {uniq} from '@lmco/core-utils';
import {ALL_SHOPS_FILTER, PICKUP, StoreDeliveryCategoryCode} from './codes';
import {t} from './texts';

/** A category of stores. */
export type StoreLabel = {
  readonly uuid: string;
  readonly code: string;
  readonly title: string;
  readonly mainImageUrl?: string | null | undefined;
  readonly children?: readonly StoreLabel[];
};

type Category = Omit<StoreLabel, 'uuid'> & {readonly uuid?: string};

export const getAllCategory = (): Category => ({code: ALL_SHOPS_FILTER, title: t('categories.all')});
export const getAllDeliveryCategory = (): Category => ({
  code: ALL_SHOPS_FILTER,
  title: t('categories.allDelivery'),
});
export const getPickupCategory = (): Category => ({code: PICKUP, title: t('categories.pickup')});

const isExpress = ({code}: {readonly code?: string}): boolean => code === StoreDeliveryCategoryCode.EXPRESS;

/** Adds the pickup category after the express one. */
export const convertStoreLabels = (
  storeLabels: readonly StoreLabel[],
  hasPickupStores: boolean,
): readonly Category[] => {
  if (!hasPickupStores) return [getPickupCategory()];
  const pickupIndex = storeLabels.findIndex(isExpress) + 1;
  return [
    getAllCategory(),
    ...storeLabels.slice(0, pickupIndex),
    getPickupCategory(),
    ...storeLabels.slice(pickupIndex),
  ];
};

export const convertStoreLabelTree = ({
  labelsTree,
  storeLabels,
  hasStores,
}: {
  readonly labelsTree: readonly StoreLabel[];
  readonly storeLabels: readonly StoreLabel[];
  readonly hasStores: boolean;
}): readonly Category[] => {
  if (!hasStores) return [getPickupCategory()];
  const labelsByUuid = new Map(storeLabels.map(label => [label.uuid, label]));
  const merge = (node: StoreLabel): StoreLabel => ({
    ...node,
    ...labelsByUuid.get(node.uuid),
    ...(node.children && {children: node.children.map(merge)}),
  });
  const all = labelsTree.length > 0 ? getAllCategory() : getAllDeliveryCategory();
  const children = storeLabels.filter(label => !isExpress(label));
  return [{...all, children}, ...labelsTree.map(merge), getPickupCategory()];
};

type Shelves = {
  readonly shelvesData: {
    readonly shop?: readonly {readonly uuid: string; readonly labelUuids?: readonly string[]}[];
  };
  readonly storeLabels: readonly StoreLabel[];
  readonly shelves: readonly (Category & {readonly data?: readonly string[]})[];
};

export const createStoreLabelsTree = ({
  shelvesData: {shop},
  storeLabels,
  shelves,
}: Shelves): readonly Category[] => {
  if (shop?.length === 0) return [getPickupCategory()];
  const express = shelves.find(isExpress);
  const labels = new Map(storeLabels.map(label => [label.uuid, label]));
  const shops = new Map(shop?.map(store => [store.uuid, store]));
  const uuids = uniq((express?.data ?? []).flatMap(uuid => shops.get(uuid)?.labelUuids ?? []));
  const children = uuids.map(uuid => labels.get(uuid)).filter(label => label !== undefined);
  return [
    {...getAllCategory(), children: [...storeLabels]},
    ...(express ? [{...express, children}] : []),
    getPickupCategory(),
  ];
};
