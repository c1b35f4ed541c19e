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

const WAY_IN = ['apartment', 'entrance', 'floor', 'doorPhone', 'comments'] as const;
type WithWayIn =
  (ShipAddress & {readonly [Part in (typeof WAY_IN)[number]]?: string | null | undefined}) | null;

/**
 * Whether both addresses are the same building with the same details for the courier, such as the flat and
 * the entrance. Whether the courier comes up to the door is chosen in the checkout.
 */
export const areFullAddressesEqual = (a: WithWayIn | undefined, b: WithWayIn | undefined): boolean =>
  areShipAddressesEqual(a, b) && WAY_IN.every(part => (a?.[part] || null) === (b?.[part] || null));

const FLAT = ['city', 'street', 'building', 'apartment'] as const;
const DOOR = [...FLAT, 'entrance', 'floor', 'doorPhone'] as const;
type Door = {readonly [Part in (typeof DOOR)[number]]?: string | null | undefined};

/**
 * Whether both addresses lead to the same door. With a flat number, the entrance, floor and door phone don't
 * matter.
 */
export const isSameDoor = (a: Door, b: Door): boolean =>
  (a.apartment ? FLAT : DOOR).every(part => (a[part] || '') === (b[part] || ''));

/** Returns the cache key for data that depends only on the location. */
export const shippingAddressToKey = ({lat, lon}: Point): string => `${lat}-${lon}`;
