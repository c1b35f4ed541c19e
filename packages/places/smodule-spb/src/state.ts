import type {Point} from '@lmco/core-utils';

export const CACHE_KEY = 'smodule-spb/CACHE';

export type Cache = Readonly<Record<string, {readonly isSpbOrLenObl: boolean}>>;

export type State = {
  /** The latest result. */
  readonly isSpbOrLenObl: boolean;
  readonly cache: Cache;
  readonly isCurrentAddressSpb: boolean;
  readonly currentAddress: Point;
  /** Key of the address where the previous customer was at sign-out. */
  readonly signOutAddressKey?: string | undefined;
  /** The number of sign-outs since the start. */
  readonly signOuts?: number | undefined;
};

export const initialState: State = {
  isSpbOrLenObl: false,
  cache: {},
  isCurrentAddressSpb: false,
  currentAddress: {lat: 0, lon: 0},
};

/** Returns the cache key of a point. */
export const addressToKey = ({lat, lon}: Point): string => `lat=${lat}&lon=${lon}`;
