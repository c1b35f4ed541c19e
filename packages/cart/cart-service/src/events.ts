import type {BusEvent} from '@lmco/core-utils';
import type {RefusedItem, WrittenItem} from './item-changes';
import type {LocalCartItem} from './items';
import type {CartProduct} from './product';
import type {Cart} from './records';
import type {RteExtension} from './server';

type Changed = {readonly cart: Cart; readonly requestId: number};
type Failed = {readonly error: Error; readonly requestId: number};

/** What the cart tells, and what comes with it. */
export type CartEvents = {
  readonly cart_was_updated: null;
  readonly cart_extended_was_updated: null;
  readonly items_were_updated: null;
  readonly local_cart_item_was_updated: {
    readonly product: CartProduct;
    readonly prevPacks: number;
    readonly localCartItem: LocalCartItem;
  };
  /** A product that doesn't say where it stands can't be put into a cart. */
  readonly wrong_product: {readonly product: CartProduct; readonly msg: string};
  /** What came of changes to items: those that the service has noted, and those that it refused. */
  readonly batch_items_response: {
    readonly items: readonly WrittenItem[];
    readonly errors: readonly RefusedItem[];
  };
  readonly all_batches_were_completed: null;
  /** Nobody took the changes: `unsent` are those that will be sent again. */
  readonly batch_items_was_completed_with_network_error: {readonly unsent: readonly RefusedItem[]};
  /** The service counts the goods of a store differently than the app did. */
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
