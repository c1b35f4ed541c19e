import type {BusEvent} from '@lmco/core-utils';
import type {RefusedItem, WrittenItem} from './item-changes';
import type {LocalCartItem} from './items';
import type {CartProduct} from './product';
import type {Cart} from './records';
import type {RteExtension} from './server';

type Changed = {readonly cart: Cart; readonly requestId: number};
type Failed = {readonly error: Error; readonly requestId: number};

/** Events of the cart, with their payloads. */
export type CartEvents = {
  readonly cart_was_updated: null;
  readonly cart_extended_was_updated: null;
  readonly items_were_updated: null;
  readonly local_cart_item_was_updated: {
    readonly product: CartProduct;
    readonly prevPacks: number;
    readonly localCartItem: LocalCartItem;
  };
  /** The product has no store or SKU, so it can't be added to the cart. */
  readonly wrong_product: {readonly product: CartProduct; readonly msg: string};
  /** The outcome of item changes: those that the server has accepted, and those that it refused. */
  readonly batch_items_response: {
    readonly items: readonly WrittenItem[];
    readonly errors: readonly RefusedItem[];
  };
  readonly all_batches_were_completed: null;
  /** The changes didn't reach the server. `unsent` are those that will be sent again. */
  readonly batch_items_was_completed_with_network_error: {readonly unsent: readonly RefusedItem[]};
  /** The server's total of a store differs from the app's. */
  readonly store_total_was_corrected: null;
  readonly cart_created: Changed;
  readonly cart_create_failed: Failed;
  readonly address_changed: Changed;
  readonly address_change_failed: Failed;
  readonly store_changed: Changed;
  readonly store_change_failed: Failed;
  readonly cart_merged: Cart;
  readonly cart_merge_failed: {readonly error: Error};
  readonly cluster_deleted: Changed & {readonly deletedItems: readonly DeletedItem[]};
  readonly cluster_delete_failed: Failed;
  readonly rte_extension_changed: {
    readonly rteExtensions: readonly RteExtension[];
    readonly requestId: number;
  };
  readonly rte_extension_change_failed: Failed;
  readonly go_to_checkout_success: {readonly order: unknown; readonly requestId: number};
  readonly go_to_checkout_failed: Failed;
  readonly state_was_reset: null;
};

export type DeletedItem = Omit<LocalCartItem, 'offerId'>;

export type CartEvent = BusEvent<CartEvents>;
