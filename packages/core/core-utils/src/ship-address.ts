import type {Point} from './geo';

/** The form in which features hand an address to each other. */
export type ShipAddress = {
  readonly city: string;
  readonly street: string;
  readonly building: string;
  readonly lat: number;
  readonly lon: number;
};

type MaybeAddress = ShipAddress | null | undefined;

/** Equal in all five fields; a missing address equals none, not even another missing one. */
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
 * The same house, and the same is said of the way to the door in it: the courier rings where the last word said. Whether they
 * come up to it is chosen in the checkout.
 */
export const isSameWayIn = (a: WithWayIn | undefined, b: WithWayIn | undefined): boolean =>
  areShipAddressesEqual(a, b) && WAY_IN.every(part => (a?.[part] || null) === (b?.[part] || null));

const FLAT = ['city', 'street', 'building', 'apartment'] as const;
const DOOR = [...FLAT, 'entrance', 'floor', 'doorPhone'] as const;
type Door = {readonly [Part in (typeof DOOR)[number]]?: string | null | undefined};

/** A flat has one door, whatever else is said of the way to it. */
export const isSameDoor = (a: Door, b: Door): boolean =>
  (a.apartment ? FLAT : DOOR).every(part => (a[part] || '') === (b[part] || ''));

/** Under which everything that depends on a place alone is kept. */
export const shippingAddressToKey = ({lat, lon}: Point): string => `${lat}-${lon}`;
