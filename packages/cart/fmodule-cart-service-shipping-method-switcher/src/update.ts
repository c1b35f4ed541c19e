import {CartService} from '@lmco/cart-service';
import type {Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {getChosenStoreFromEnv, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {getAnalyticSource} from './analytic-source';
import {getIsCSShippingMethodSwitchAvailableByEnv} from './availability';
import type {SwitcherEnv} from './ids';
import {getShippingMethodsItems} from './items';
import type {Msg} from './messages';
import {cartEffectMsgs, msgs} from './messages';
import type {State} from './state';
import {t} from './texts';

const getStore = (env: SwitcherEnv) => env.flags.store ?? getChosenStoreFromEnv(env);

/** Returns the delivery methods that the store offers, and the current one. */
const read = (env: SwitcherEnv): State => {
  const store = getStore(env);
  const isOffered =
    env.flags.store?.availableForPickup ?? getIsCSShippingMethodSwitchAvailableByEnv(env, store?.id);
  const isCollected = store !== undefined && CartService.getShippingMethodKindOf(store.id) === 'PICKUP';
  // A customer who already uses pickup there must be able to switch back in any case.
  const hasChoice = CartService.isEnabled && (isOffered || isCollected);
  return {
    items: getShippingMethodsItems({store: hasChoice && store ? store : null}),
    selectedShippingMethodKind: isCollected ? 'PICKUP' : 'BY_COURIER',
  };
};

/** Keeps the customer's choice until the cart has responded. */
const refreshUnlessChanging = (state: State, _: unknown, env: SwitcherEnv): Update<State> =>
  next(CartService.isDeliveryMethodChanging() ? state : read(env));

export const init = (env: SwitcherEnv): Update<State> =>
  pair(read(env), [
    cartEffectMsgs.subscribeToCartWasUpdatedEvent({resultMsg: msgs.cartServiceUpdated.type}),
    publicChosenStoreApi.subscribeToChosenStore({
      moduleId: env.id,
      resultMsg: msgs.chosenStoreUpdated.type,
    }),
  ]);

export const update = makeUpdate<State, Msg, SwitcherEnv>({
  /** Moves the switch at once, and back again if the cart refuses. */
  selectShippingMethod: (state, {shippingMethodKind}, env) => {
    const store = getStore(env);
    const {selectedShippingMethodKind: prevShippingMethodKind} = state;
    if (!store || shippingMethodKind === prevShippingMethodKind) return next(state);
    return pair(
      {...state, selectedShippingMethodKind: shippingMethodKind},
      cartEffectMsgs.makeSelectStore({
        resultMsg: msgs.selectShippingMethodFinished.type,
        storeId: String(store.id),
        retailerId: store.retailerId,
        vertical: store.vertical,
        currentShippingMethodKind: shippingMethodKind,
        prevShippingMethodKind,
      }),
    );
  },

  selectShippingMethodFinished: (state, answer, env) => {
    const {isError, isDeclined, selectedStoreId, currentShippingMethodKind} = answer;
    if (isError)
      return pair(read(env), isDeclined ? none() : publicSnackbarApi.showSnackbar({text: t('notChanged')}));
    const isPickup = currentShippingMethodKind === 'PICKUP';
    const shipAddress = getLastShippingAddress(env);
    const storeSelection = {
      storeId: Number(selectedStoreId),
      needNavigateToDetails: false,
      analyticsParams: {source: getAnalyticSource({source: env.flags.source, isPickup})},
    };
    return pair(
      {...state, selectedShippingMethodKind: currentShippingMethodKind},
      // Select the store again, because its time slots and prices depend on the delivery method.
      isPickup && shipAddress
        ? publicChosenStoreApi.commitPickupStoreSelection({...storeSelection, shipAddress})
        : publicChosenStoreApi.commitStoreSelection(storeSelection),
    );
  },

  cartServiceUpdated: refreshUnlessChanging,
  chosenStoreUpdated: refreshUnlessChanging,
});
