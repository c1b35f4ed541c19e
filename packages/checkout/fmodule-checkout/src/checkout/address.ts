import type {Effects} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeSetItemEffect} from '@lmco/core-storage';
import {digest} from '@lmco/core-utils';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentShipments} from '@lmco/smodule-current-order';
import {publicFormApi} from '@lmco/smodule-form';
import {DELIVERY_TO_DOOR_RETAILER_DISABLED_LIST} from './constants';
import {readSeat} from './seat';

/** The form that was filled in last. Whoever looks into the cart and comes back finds it as it was. */
const RememberedForm = z.object({
  formInstanceId: z.string(),
  door: z.optional(z.number()),
  shipmentId: z.nullish(z.union([z.number(), z.string()])),
});
export type RememberedForm = z.infer<typeof RememberedForm>;

export const readRememberedForm = (item: string | null): RememberedForm | undefined =>
  z.readJSON(RememberedForm, item);

type Address = Partial<NonNullable<CurrentOrder['address']>> | null;

/** The town is known to whoever lives there. Where the house can't be told from it, all that is known is written. */
export const writeAddress = ({
  street,
  building,
  fullAddress,
}: Pick<NonNullable<Address>, 'street' | 'building' | 'fullAddress'>): string =>
  (!(street && building) && fullAddress) || [street, building].filter(Boolean).join(', ');

const DOOR = ['fullAddress', 'apartment', 'entrance', 'doorPhone', 'floor', 'comments'] as const;

/**
 * Tells doors apart down to the flat: `fullAddress` itself names only the house. A number, since the device keeps it where
 * anybody can read.
 */
export const digestDoor = (address: Address | undefined): number =>
  digest(stringifyJSON(DOOR.map(part => address?.[part] || '')));

/** Couriers of some shops hand over at the house. */
export const isBroughtToDoor = (order: CurrentOrder): boolean =>
  getCurrentShipments(order).every(
    ({retailer}) => !DELIVERY_TO_DOOR_RETAILER_DISABLED_LIST.includes(retailer.id),
  );

type Place = {
  readonly address?: Address | undefined;
  readonly formInstanceId: string;
  readonly formStorageKey: string;
  readonly shipmentId?: number | string | undefined;
};

export const rememberForm = ({address, formInstanceId, formStorageKey, shipmentId}: Place): Effects => {
  const remembered = {formInstanceId, door: digestDoor(address), shipmentId};
  return makeSetItemEffect({item: stringifyJSON(remembered satisfies RememberedForm), key: formStorageKey});
};

/**
 * What belongs to the door of another address. It takes away whatever was typed, so it is only for an address that the
 * form doesn't have yet.
 */
export const updateAddressFields = ({
  orderAddress,
  ...place
}: Place & {readonly orderAddress?: Address | undefined}): readonly Effects[] => {
  const {address, formInstanceId} = place;
  const values = {
    ...readSeat(address?.comments ?? ''),
    phone: orderAddress?.phone ?? '',
    apartment: address?.apartment ?? '',
    entrance: address?.entrance ?? '',
    doorPhone: address?.doorPhone ?? '',
    deliveryToDoor: orderAddress?.deliveryToDoor ?? false,
    floor: address?.floor ?? '',
  };
  return [
    ...Object.entries(values).map(([fieldName, value]) =>
      publicFormApi.updateFieldValue({fieldName, value, instanceId: formInstanceId}),
    ),
    rememberForm(place),
  ];
};
