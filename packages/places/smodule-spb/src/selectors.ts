import type {StateProvider} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {spb} from './api';
import type {State} from './state';
import {addressToKey} from './state';

export const hasCachedAddress = (point: Point, state: State | undefined): boolean =>
  !!state && Object.hasOwn(state.cache, addressToKey(point));

export const selectIsAddressSpb = (point: Point, state: State | undefined): boolean =>
  state?.cache[addressToKey(point)]?.isSpbOrLenObl ?? false;

export const isCurrentAddressSpb = (state: State | undefined): boolean => state?.isCurrentAddressSpb ?? false;

export const selectIsCurrentAddressSpbFromStateProvider = (provider: StateProvider): boolean =>
  isCurrentAddressSpb(spb.read(provider));
