import type {Env, Handlers, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {EShippingMethodKind} from '@lmco/core-utils';
import {failChoice, hasCartMoveStarted} from './choice';
import {clearChosenStore} from './chosen';
import {followLink} from './links';
import type {LinkedStore, Msg} from './messages';
import {getBuildingKey} from './shipping';
import type {Choice, State} from './state';

// When the order gets another address, the chosen store no longer fits. The same may be true for a store that
// is being selected.

/** Returns a link to the pressed retailer, because another of its stores may deliver to the new address. */
const makeLinkToSameRetailer = ({selection}: Choice, address: ShipAddress | null): LinkedStore | undefined =>
  address &&
  selection.store &&
  selection.needNavigateToDetails !== false &&
  selection.shippingMethod !== EShippingMethodKind.PICKUP
    ? {retailerId: selection.store.retailerId, address, deeplinkEvent: selection.deeplinkEvent}
    : undefined;

const dropStoresOfOldAddress = (state: State, address: ShipAddress | null): Update<State> => {
  const {choice, commit, place} = state;
  const isOtherAddress = (requestedAddress: ShipAddress | null | undefined) =>
    Boolean(requestedAddress) && getBuildingKey(requestedAddress) !== place;
  const updatedState = isOtherAddress(commit?.address) ? {...state, commit: undefined} : state;
  if (!choice) return clearChosenStore(updatedState);
  const withChangedAddress = {...updatedState, choice: {...choice, hasAddressChanged: true}};
  // While the order is moving to the store, the result of that move decides.
  const isMoving = hasCartMoveStarted(choice) && !choice.commit;
  if (isMoving || !isOtherAddress(choice.selection.shippingAddress)) return next(withChangedAddress);
  const link = state.link ?? makeLinkToSameRetailer(choice, address);
  return failChoice({...withChangedAddress, link}, new Error('The order was moved to another address'));
};

export const addressHandlers = {
  ADDRESS_CHANGED: (state, address, env) => {
    const place = getBuildingKey(address);
    if (place === state.place) return next(state);
    // The store for a link is searched for at the customer's current address.
    const link = state.link && address ? {...state.link, address} : undefined;
    const [updatedState, effects] = dropStoresOfOldAddress(
      {...state, place, link, isLinkedStoreUnavailable: false},
      address,
    );
    if (!link || state.choice) return pair(updatedState, effects);
    const [linked, search] = followLink(updatedState, link, env);
    return pair(linked, [effects, search]);
  },
} satisfies Partial<Handlers<State, Msg, Env>>;
