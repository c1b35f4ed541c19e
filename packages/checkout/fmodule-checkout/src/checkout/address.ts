import type {Effects} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeSetItemEffect} from '@lmco/core-storage';
import {digest} from '@lmco/core-utils';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentShipments} from '@lmco/smodule-current-order';
import {publicFormApi} from '@lmco/smodule-form';
import {parseSeat} from '@lmco/smodule-stadiums';
import {DELIVERY_TO_DOOR_RETAILER_DISABLED_LIST} from './constants';

/** Identifies the form that was filled in last, so a customer who returns from the cart finds their input. */
const RememberedForm = z.object({
  formInstanceId: z.string(),
  door: z.optional(z.number()),
  /** The address that the last press has sent. If its response was lost, the order may have it. */
  sentDoor: z.optional(z.number()),
  shipmentId: z.nullish(z.union([z.number(), z.string()])),
});
export type RememberedForm = z.infer<typeof RememberedForm>;

export const readRememberedForm = (item: string | null): RememberedForm | undefined =>
  z.readJSON(RememberedForm, item);

type Address = Partial<NonNullable<CurrentOrder['address']>> | null;

/** Returns street and building only, since customers know their city. Falls back to the full address. */
export const formatShortAddress = ({
  street,
  building,
  fullAddress,
}: Pick<NonNullable<Address>, 'street' | 'building' | 'fullAddress'>): string =>
  (!(street && building) && fullAddress) || [street, building].filter(Boolean).join(', ');

const DOOR_FIELDS = ['fullAddress', 'apartment', 'entrance', 'doorPhone', 'floor', 'comments'] as const;

/** Clears the details that belong to one house. */
export const NO_DOOR_DETAILS = {apartment: '', entrance: '', doorPhone: '', floor: '', comments: ''};

/**
 * Returns a hash that differs for each flat, because `fullAddress` only goes down to the building. It is a
 * hash since the device stores it unencrypted.
 */
export const hashAddress = (address: Address | undefined): number =>
  digest(stringifyJSON(DOOR_FIELDS.map(part => address?.[part] || '')));

/** Whether the courier comes up to the flat. Couriers of some retailers only come to the building. */
export const isBroughtToDoor = (order: CurrentOrder): boolean =>
  getCurrentShipments(order).every(
    ({retailer}) => !DELIVERY_TO_DOOR_RETAILER_DISABLED_LIST.includes(retailer.id),
  );

type FormPlace = {
  readonly address?: Address | undefined;
  readonly formInstanceId: string;
  readonly formStorageKey: string;
  readonly sentDoor?: number | undefined;
  readonly shipmentId?: number | string | undefined;
};

export const rememberForm = ({
  address,
  formInstanceId,
  formStorageKey,
  sentDoor,
  shipmentId,
}: FormPlace): Effects => {
  const remembered = {formInstanceId, door: hashAddress(address), sentDoor, shipmentId};
  return makeSetItemEffect({item: stringifyJSON(remembered satisfies RememberedForm), key: formStorageKey});
};

/**
 * Fills the form with the details of another address. This overwrites the customer's input, so call it only
 * for an address that the form doesn't have yet.
 */
export const updateAddressFields = ({
  orderAddress,
  ...place
}: FormPlace & {readonly orderAddress?: Address | undefined}): readonly Effects[] => {
  const {address, formInstanceId} = place;
  const values = {
    ...parseSeat(address?.comments ?? ''),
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
