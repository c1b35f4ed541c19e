import type {BusEvent} from '@lmco/core-utils';
import type {LocalCartItem} from './items';
import type {Cart} from './records';
import type {RteExtension} from './server';

type Changed = {readonly cart: Cart; readonly requestId: number};
type Failed = {readonly error: Error; readonly requestId: number};

/** What the cart tells, and what comes with it. */
export type CartEvents = {
  readonly cart_was_updated: null;
  readonly cart_extended_was_updated: null;
  readonly items_were_updated: null;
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
