import type {Env, Handlers, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {EShippingMethodKind} from '@lmco/core-utils';
import {failChoice, isOrderSent} from './choice';
import {withoutStore} from './chosen';
import {followLink} from './links';
import type {LinkedStore, Msg} from './messages';
import {toPlace} from './shipping';
import type {Choice, State} from './state';

// When the order gets another address, the chosen store no longer fits. The same may be true for a store that
// is being selected.

/** Returns a link to the pressed retailer, because another of its stores may deliver to the new address. */
const findShopAtNewAddress = ({selection}: Choice, address: ShipAddress | null): LinkedStore | undefined =>
  address &&
  selection.store &&
  selection.needNavigateToDetails !== false &&
  selection.shippingMethod !== EShippingMethodKind.PICKUP
    ? {retailerId: selection.store.retailerId, address, deeplinkEvent: selection.deeplinkEvent}
    : undefined;

const leavePlace = (state: State, address: ShipAddress | null): Update<State> => {
  const {choice, commit, place} = state;
  const isElsewhere = (asked: ShipAddress | null | undefined) => Boolean(asked) && toPlace(asked) !== place;
  const left = isElsewhere(commit?.address) ? {...state, commit: undefined} : state;
  if (!choice) return withoutStore(left);
  const moved = {...left, choice: {...choice, hasMoved: true}};
  // While the order is moving to the store, the result of that move decides.
  const isMoving = isOrderSent(choice) && !choice.commit;
  if (isMoving || !isElsewhere(choice.selection.shippingAddress)) return next(moved);
  const link = state.link ?? findShopAtNewAddress(choice, address);
  return failChoice({...moved, link}, new Error('The order has gone elsewhere'));
};

export const addressHandlers = {
  ADDRESS_CHANGED: (state, address, env) => {
    const place = toPlace(address);
    if (place === state.place) return next(state);
    // The store for a link is searched for at the customer's current address.
    const link = state.link && address ? {...state.link, address} : undefined;
    const [left, effects] = leavePlace({...state, place, link, isLinkedStoreUnavailable: false}, address);
    if (!link || state.choice) return pair(left, effects);
    const [linked, search] = followLink(left, link, env);
    return pair(linked, [effects, search]);
  },
} satisfies Partial<Handlers<State, Msg, Env>>;
