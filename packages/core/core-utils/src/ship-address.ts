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

const DOOR = ['city', 'street', 'building', 'apartment', 'entrance', 'floor', 'doorPhone'] as const;
type Door = {readonly [Part in (typeof DOOR)[number]]?: string | null | undefined};

/** The same door, by all that a customer reads of it. */
export const isSameDoor = (a: Door, b: Door): boolean =>
  DOOR.every(part => (a[part] || '') === (b[part] || ''));

/** Under which everything that depends on a place alone is kept. */
export const shippingAddressToKey = ({lat, lon}: Point): string => `${lat}-${lon}`;
