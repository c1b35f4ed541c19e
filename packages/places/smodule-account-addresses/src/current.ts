import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, next, none, pair, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {areShipAddressesEqual} from '@lmco/core-utils';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {AccountAddress} from './records';
import {findSavedAddress, getAccountAddressDTO, getAccountAddressFromDTO} from './records';
import {AccountAddressSchema} from './server';
import type {LoadedState, State} from './state';

export const SELECTED_ADDRESS_KEY = 'smodule-account-addresses/SELECTED_ACCOUNT_ADDRESS';

export const readStoredAddress = (item: string | null): AccountAddress | null => {
  const dto = z.readJSON(AccountAddressSchema, item);
  return dto ? getAccountAddressFromDTO(dto) : null;
};

const store = (address: AccountAddress | null): Effects =>
  address
    ? makeSetItemEffect({key: SELECTED_ADDRESS_KEY, item: stringifyJSON(getAccountAddressDTO(address))})
    : makeDeleteItemEffect({key: SELECTED_ADDRESS_KEY});

export const clearStoredAddress = (): Effects => store(null);

/** Sets the chosen address, stores it on the device and notifies the subscribers. */
export const withCurrentAddress = <S extends State>(state: S, currentAddress: AccountAddress | null) => {
  const previousAddress = state.data.currentAddress;
  const changed = {...state, data: {...state.data, currentAddress}};
  if (stringifyJSON(previousAddress) === stringifyJSON(currentAddress)) return pair(changed, none());
  // Don't notify them if only the apartment has changed.
  const isSameHouse = areShipAddressesEqual(previousAddress, currentAddress);
  return pair(changed, [
    store(currentAddress),
    isSameHouse ? none() : state.data.subscribers.map(subscriber => makeAnswerEffect(undefined, subscriber)),
  ]);
};

/** Marks the address of the order in the list, however the order got it. */
export const handleSetCurrentAddressFromOrder = (
  state: LoadedState,
  env: Pick<Env, 'state'>,
): Update<State> => {
  const order = getLastShippingAddress(env);
  return order
    ? withCurrentAddress(state, findSavedAddress(state.data.addressList, order) ?? null)
    : next(state);
};
