import type {CartAddress} from '@lmco/cart-service';

/** The delivery method of the stores in a list. */
export type ListKind = 'delivery' | 'pickup';

type StoreIdsByKind = Readonly<Record<ListKind, readonly number[]>>;

export type PublicState = {
  /** Stores from all lists that have a large banner. */
  readonly storesWithBrandZone: readonly number[];
};

export type State = {
  readonly visibleStoreIds: StoreIdsByKind;
  readonly brandZoneStoreIds: StoreIdsByKind;
  /** The address for which the stores were requested. */
  readonly address: CartAddress | null;
};

export const selector = ({brandZoneStoreIds}: State): PublicState => ({
  storesWithBrandZone: [...new Set([...brandZoneStoreIds.delivery, ...brandZoneStoreIds.pickup])],
});
