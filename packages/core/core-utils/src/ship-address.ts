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

/** Under which everything that depends on a place alone is kept. */
export const shippingAddressToKey = ({lat, lon}: Point): string => `${lat}-${lon}`;
