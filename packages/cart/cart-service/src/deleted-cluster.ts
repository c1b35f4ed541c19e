import {toNotNanNumberOrZero} from '@lmco/core-utils';
import type {DeletedItem} from './events';
import {getLineKey, selectorOf} from './items';
import type {CartExtended} from './records';

/** Analytics parameters of a deleted part of the cart, or the reason why they are missing. */
export type DeletionParams =
  | {readonly ok: false; readonly payload: string}
  | {
      readonly ok: true;
      readonly payload: {
        readonly removedItems: readonly {
          readonly sku: string;
          readonly quantity: number;
          readonly isAvailable: boolean;
        }[];
        readonly isAllItemsUnavailable: boolean;
        /** Whether the cart also had products of another store of this retailer. */
        readonly isDuplicateCartOnClear: boolean;
        readonly retailerId: number;
        readonly storeId: string;
      };
    };

export const describeDeletion = (
  before: CartExtended | null,
  clusterId: string,
  deletedItems: readonly DeletedItem[],
): DeletionParams => {
  if (!before) return {ok: false, payload: 'no previous cart'};
  const cluster = before.clusters.find(({id}) => id === clusterId);
  if (!cluster) return {ok: false, payload: 'no cluster to delete'};
  const {type, specification} = cluster;
  const activeLines = new Set(
    before.items
      .filter(({active}) => active)
      .map(({storeId, retailerSku, itemOptions}) => getLineKey({storeId, retailerSku, options: itemOptions})),
  );
  const removedItems = deletedItems.map(item => ({
    sku: item.retailerSku,
    quantity: item.packs,
    isAvailable: activeLines.has(getLineKey(selectorOf(item))),
  }));
  const storeId = type === 'BY_STORE_ID' ? specification.storeId : deletedItems[0]?.storeId;
  return {
    ok: true,
    payload: {
      removedItems,
      isAllItemsUnavailable: removedItems.every(({isAvailable}) => !isAvailable),
      isDuplicateCartOnClear:
        before.stores.filter(({retailerId}) => retailerId === specification.retailerId).length > 1,
      retailerId: toNotNanNumberOrZero(specification.retailerId),
      storeId: storeId ?? 'unknown store id',
    },
  };
};
