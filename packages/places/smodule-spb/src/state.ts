import type {Point} from '@lmco/core-utils';

export const CACHE_KEY = 'smodule-spb/CACHE';

export type Cache = Readonly<Record<string, {readonly isSpbOrLenObl: boolean}>>;

export type State = {
  /** The last answer given. */
  readonly isSpbOrLenObl: boolean;
  readonly cache: Cache;
  readonly isCurrentAddressSpb: boolean;
  readonly currentAddress: Point;
  /** Where a customer lived who has left. */
  readonly leftPlace?: string | undefined;
};

export const initialState: State = {
  isSpbOrLenObl: false,
  cache: {},
  isCurrentAddressSpb: false,
  currentAddress: {lat: 0, lon: 0},
};

/** Under which the answer for a point is kept. */
export const addressToKey = ({lat, lon}: Point): string => `lat=${lat}&lon=${lon}`;
