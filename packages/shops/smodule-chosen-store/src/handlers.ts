import {CartService, MoveDeclinedError} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {confirmLeaving} from '@lmco/smodule-navigation';
import {getDeprecatedSharedStoresApi, selectStoreByIdForSelect} from '@lmco/smodule-stores';
import {getModuleDeps} from './deps';
import type {Selection} from './effects';
import {effects} from './effects';
import {
  makeCommitPickupStoreSelectionMsg,
  makeCommitStoreSelectionMsg,
  makeSelectStoreEndMsg,
  makeStoreSelectionCommitFailedMsg,
  makeStoreSelectionCommitSuccessMsg,
  makeStoreSelectionFetchStore,
} from './messages';
import {selectChosenStoreId} from './state';

type Dispatch = (message: unknown) => void;

type StoreToSelect = Pick<
  Selection,
  'storeId' | 'shippingMethod' | 'shippingAddress' | 'state' | 'store' | 'isByLink'
>;

/** Moves the cart to the store. Resolves to whether the store can become the chosen one. */
export const selectStore = async (
  {storeId, shippingMethod, shippingAddress, state, store, isByLink}: StoreToSelect,
  dispatch: Dispatch,
): Promise<boolean> => {
  const isSameStore = storeId === selectChosenStoreId(state);
  const pickupStoreId = shippingMethod === EShippingMethodKind.PICKUP ? storeId : undefined;
  try {
    const deps = await getModuleDeps();
    const isCartAtStore =
      isSameStore &&
      deps.checkIsTheSameShippingAddress(shippingAddress) &&
      deps.checkIsTheSameShippingMethod(shippingMethod);
    if (isCartAtStore) return true;
    const isMoved = await deps.transferOrder({
      shippingAddress,
      shippingMethod,
      pickupStoreId,
      storeId,
      store,
      isByLink,
    });
    if (!isMoved) dispatch(makeSelectStoreEndMsg());
    return isMoved;
  } catch (error) {
    dispatch(makeSelectStoreEndMsg(error));
    return false;
  }
};

/** Returns the data for the commit that is the same for delivery and pickup. */
const makeCommitData = ({
  storeId,
  needNavigateToDetails = true,
  isPossibleShortWayBack = false,
  analyticsParams,
  state,
}: Selection) => ({
  storeId,
  needNavigateToDetails,
  shouldGoBack: isPossibleShortWayBack && storeId === selectChosenStoreId(state),
  analyticsParams,
});

regEffect(effects.awaitCart, async ({data: {selection, resultMsg}}, dispatch) => {
  // If the cart can't load, the selection continues as if there were no pickup order. Moving the order then
  // reports its own error.
  await CartService.fetchCart().catch(() => {});
  dispatch({type: resultMsg, data: selection});
});

/**
 * Asks the customer before other screens close, which opening the store's screen requires. If the customer
 * stays to finish a text, the chosen store doesn't change either.
 */
const confirmClosingScreens = async (
  {needNavigateToDetails = true}: Selection,
  dispatch: Dispatch,
): Promise<boolean> => {
  const canLeave = !needNavigateToDetails || (await confirmLeaving());
  if (!canLeave) dispatch(makeSelectStoreEndMsg(new MoveDeclinedError()));
  return canLeave;
};

regEffect(effects.SELECT_STORE, async ({data}, dispatch) => {
  if ((await confirmClosingScreens(data, dispatch)) && (await selectStore(data, dispatch)))
    dispatch(makeCommitStoreSelectionMsg({...makeCommitData(data), store: data.store}));
});

regEffect(effects.SELECT_PICKUP_STORE, async ({data}, dispatch) => {
  const {hasPickupPoint, shippingAddress: shipAddress} = data;
  if ((await confirmClosingScreens(data, dispatch)) && (await selectStore(data, dispatch)))
    dispatch(makeCommitPickupStoreSelectionMsg({...makeCommitData(data), hasPickupPoint, shipAddress}));
});

regEffect(effects.COMMIT_STORE_SELECTION, async ({data}, dispatch) => {
  try {
    const {storeId, address, analyticsParams} = data;
    const storesState = getDeprecatedSharedStoresApi().state.deref();
    const store = data.store ?? selectStoreByIdForSelect(storesState, storeId, address);
    if (!store) {
      dispatch(makeStoreSelectionFetchStore(data));
      return;
    }
    const {setAnalyticsCommonParams} = await getModuleDeps();
    setAnalyticsCommonParams({storeId: store.serverId, retailerId: store.retailer.serverId});
    dispatch(makeStoreSelectionCommitSuccessMsg({analyticsParams, store}));
  } catch (error) {
    dispatch(makeStoreSelectionCommitFailedMsg(error));
  }
});

regEffect(effects.COMMIT_PICKUP_STORE_SELECTION, async ({data: {store, analyticsParams}}, dispatch) => {
  try {
    const {savedPickupStoreIdRepository, setAnalyticsCommonParams} = await getModuleDeps();
    savedPickupStoreIdRepository.setSavedStoreId(store.serverId);
    setAnalyticsCommonParams({storeId: store.serverId, retailerId: store.retailer.serverId});
    dispatch(makeStoreSelectionCommitSuccessMsg({store, analyticsParams}));
  } catch (error) {
    dispatch(makeStoreSelectionCommitFailedMsg(error));
  }
});

regEffect(effects.NAVIGATE_AFTER_SELECTION, async ({data}) => {
  const {navigateToStoreDetails} = await getModuleDeps();
  navigateToStoreDetails(data.shouldGoBack, data.restaurant, data.params, data.deeplinkEvent);
});

regEffect(effects.NAVIGATE_TO_STORE, async ({data}) => {
  const {navigateToStoreDetails} = await getModuleDeps();
  navigateToStoreDetails(false, data.restaurant, data.params);
});

regEffect(effects.UPDATE_SELECTED_STORE_IN_CART_SERVICE, ({data: {storeId}}) =>
  CartService.updateSelectedStoreId(storeId),
);
