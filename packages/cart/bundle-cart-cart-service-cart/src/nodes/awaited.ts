import type {ListedItem} from '@lmco/cart-service';
import type {Cluster} from './cart-records';
import type {CartNode, NodesState} from './node';

// Rows that later features make. Until then there are none.

/** The gift that an order earns by its sum. The item is missing while the gift isn't taken. */
export interface GiftPlace {
  readonly state: NodesState;
  /** Roubles. */
  readonly clusterTotalPrice: number;
  readonly retailerId: string;
  readonly gift: NonNullable<Cluster['gifts']>[number];
  readonly cartItem?: ListedItem | undefined;
}

// Awaits its feature: smodule-gift-from-order-amount.
export const generateGiftItem = (_place: GiftPlace): readonly CartNode[] => [];

// Awaits its feature: fmodule-ads, with advertised goods.
export const generateAdsShelfNode = (_state: NodesState, _cluster: Cluster): readonly CartNode[] => [];
