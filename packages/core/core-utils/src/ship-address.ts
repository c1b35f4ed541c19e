import type {Point} from './geo';

/** The address format that features pass to each other. */
export type ShipAddress = {
  readonly city: string;
  readonly street: string;
  readonly building: string;
  readonly lat: number;
  readonly lon: number;
};

type MaybeAddress = ShipAddress | null | undefined;

/** Whether all five fields are equal. Two missing addresses are not equal. */
export const areShipAddressesEqual = (a: MaybeAddress, b: MaybeAddress): boolean =>
  !!a &&
  !!b &&
  a.lat === b.lat &&
  a.lon === b.lon &&
  a.city === b.city &&
  a.street === b.street &&
  a.building === b.building;

const COURIER_DETAILS = ['apartment', 'entrance', 'floor', 'doorPhone', 'comments'] as const;
type AddressWithDetails =
  (ShipAddress & {readonly [Part in (typeof COURIER_DETAILS)[number]]?: string | null | undefined}) | null;

/**
 * Whether both addresses are the same building with the same details for the courier, such as the flat and
 * the entrance. Whether the courier comes up to the door is chosen in the checkout.
 */
export const areFullAddressesEqual = (
  a: AddressWithDetails | undefined,
  b: AddressWithDetails | undefined,
): boolean =>
  areShipAddressesEqual(a, b) && COURIER_DETAILS.every(part => (a?.[part] || null) === (b?.[part] || null));

const FLAT_FIELDS = ['city', 'street', 'building', 'apartment'] as const;
const DOOR_FIELDS = [...FLAT_FIELDS, 'entrance', 'floor', 'doorPhone'] as const;
type DoorAddress = {readonly [Part in (typeof DOOR_FIELDS)[number]]?: string | null | undefined};

/**
 * Whether both addresses lead to the same door. With a flat number, the entrance, floor and door phone don't
 * matter.
 */
export const isSameDoor = (a: DoorAddress, b: DoorAddress): boolean =>
  (a.apartment ? FLAT_FIELDS : DOOR_FIELDS).every(part => (a[part] || '') === (b[part] || ''));

/** Returns the cache key for data that depends only on the location. */
export const shippingAddressToKey = ({lat, lon}: Point): string => `${lat}-${lon}`;
