import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {msgs} from '../messages';
import type {CurrentOrder, Data} from '../state';
import {toDeliveryAddress} from './convert';
import {OrderAddressSchema} from './server';

const KEY = '@lumeco/current-order';

const StoredSchema = z.object({
  localShipAddress: z.nullish(OrderAddressSchema),
  order: z.nullish(
    z.object({
      number: z.string(),
      uuid: z.string(),
      address: z.nullish(OrderAddressSchema),
      shippingMethodKind: z.string(),
      isAnonymous: z.optional(z.boolean()),
      collectedFrom: z.optional(z.array(z.number())),
    }),
  ),
});
type Stored = z.infer<typeof StoredSchema>;

/** The device stores only what identifies an order. The server returns the rest. */
export const toEmptyOrder = (order: NonNullable<Stored['order']>): CurrentOrder => ({
  ...order,
  address: order.address,
  total: 0,
  promotionCodes: [],
  company: null,
  varaZizirTotal: null,
  shipments: [],
});

export const parseStoredOrder = (text: string | null) => {
  const stored = z.readJSON(StoredSchema, text);
  return {
    order: stored?.order ? toEmptyOrder(stored.order) : undefined,
    address: toDeliveryAddress(stored?.localShipAddress),
  };
};

export const makeReadStoredEffect = (): Effects =>
  makeGetItemEffect({key: KEY, resultMsgType: msgs.CACHED_ORDER_READ.type});

const write = ({order, lastShipAddress, hasPreviousCustomersAddress}: Data): string | undefined => {
  if (hasPreviousCustomersAddress || (!order && !lastShipAddress)) return undefined;
  const {number, uuid, shippingMethodKind, isAnonymous, collectedFrom} = order ?? {};
  // Without the recipient's phone number, because this storage isn't encrypted.
  const address = order?.address && {...order.address, phone: undefined};
  return JSON.stringify({
    localShipAddress: lastShipAddress,
    order: order && {number, uuid, address, shippingMethodKind, isAnonymous, collectedFrom},
  });
};

/** Stores the order and the address on the device if they have changed. */
export const storeIfChanged = (before: Data, after: Data): Effects => {
  const item = write(after);
  if (item === write(before)) return none();
  return item === undefined ? makeDeleteItemEffect({key: KEY}) : makeSetItemEffect({key: KEY, item});
};
