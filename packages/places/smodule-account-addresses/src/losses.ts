import type {ShipLoss} from '@lmco/cart-service';
import type {Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, next, pair} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {detectLossesType, ELossesType, OffersDifferenceHttpSchema} from '@lmco/smodule-address-losses';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {getStoresEntry, publicStoresApi} from '@lmco/smodule-stores';
import {makeCheckLossesEffect} from './effects';
import {instanceModuleId, LOSE_STORE_MODAL, LOSSES_ON_CHECKOUT_MODAL} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {getAvailableRetailersIdList, readCurrentOrder} from './order';
import type {AccountAddress} from './records';
import type {LoadedState, Losses, NextChosenAddressData, OrderSummary, State} from './state';
import {
  canAutoChooseNewAddress,
  isLoaded,
  isOnCart,
  updateHasToShowAddressChangedToast,
  updateNewStoreId,
  updateNextChosenAddressData,
  updateReadyData,
} from './state';
import {t} from './texts';

const withLosses = <S extends LoadedState>(state: S, losses: Partial<Losses>): S =>
  updateReadyData(state, {losses: {...state.data.losses, ...losses}});

const setAvailableRetailers = (
  state: LoadedState,
  availableRetailers: readonly string[] | null,
): LoadedState => withLosses(state, {availableRetailers});

/** Whether both are known: the retailers of the cart, and those that deliver to the new address. */
const isReadyToCheckLosses = ({data: {losses}}: LoadedState): boolean =>
  losses.currentOrderRetailers !== undefined && losses.availableRetailers !== undefined;

/** Without the cart service, the offers of the order are compared one by one. */
const shouldCompareOffers = (state: LoadedState): boolean =>
  !state.data.flags.isCartServiceEnabled && (isOnCart(state) || canAutoChooseNewAddress(state));

/** Starts the check of what a change to the chosen address would cost. */
export const requestLosses = (state: LoadedState, address: AccountAddress, env: Env): Update<State> => {
  const currentOrder = readCurrentOrder(env);
  const stores = publicStoresApi.refetchStoresIfRequired({
    address,
    instanceId: instanceModuleId,
    resultMsg: msgs.STORES_RECEIVED.type,
  });
  // Without a shipment there is nothing to compare.
  if (!currentOrder?.currentShipment || !shouldCompareOffers(state))
    return pair(updateReadyData(state, {currentOrder: undefined}), [
      makeCheckLossesEffect({newChosenAddress: address}),
      stores,
    ]);
  const loadingState = updateNextChosenAddressData(updateReadyData(state, {currentOrder}), {
    isStoresLoading: true,
    isOffersDifferenceLoading: true,
  });
  return pair(loadingState, [
    stores,
    publicHttpApi.get({
      path: Paths.ChangeAddressOffersDifference(currentOrder.number, {
        shippingMethodKind: EShippingMethodKind.COURIER,
        addressParams: address,
      }),
      schema: OffersDifferenceHttpSchema,
      extra: {address},
      requestId: instanceModuleId,
      invoker: {moduleId: instanceModuleId, resultMsg: msgs.OFFERS_DIFFERENCE_RECEIVED.type},
    }),
  ]);
};

export const selectIsReadyToCheckLossesOnCheckout = (state: State): boolean =>
  isLoaded(state) &&
  (isOnCart(state) || canAutoChooseNewAddress(state)) &&
  !state.data.nextChosenAddressData.isStoresLoading &&
  !state.data.nextChosenAddressData.isOffersDifferenceLoading;

/** Calculates the losses of the order in the checkout. */
export const runCheckLossesOnCheckout = (
  state: LoadedState,
  {currentShipment}: OrderSummary,
  env: Pick<Env, 'id'>,
): Update<State> => {
  const {newChosenAddress, nextChosenAddressData} = state.data;
  const {stores, offersDifference} = nextChosenAddressData;
  const lossesType = detectLossesType(currentShipment, stores, offersDifference);
  const retailerId = currentShipment?.retailer.id ?? 0;
  const newStore = stores.find(({retailer}) => String(retailer.id) === String(retailerId));
  const decided = updateNewStoreId(
    updateHasToShowAddressChangedToast(updateNextChosenAddressData(state, {lossesType}), true),
    newStore?.id,
  );
  if (!newChosenAddress) return next(decided);
  return pair(
    decided,
    makeDispatchEffect<Msg>(
      msgs.CHECK_LOSSES_ON_CHECKOUT({address: newChosenAddress, retailerId, lossesType}),
      env.id,
    ),
  );
};

export const updateAvailableStoresReceived = (
  stores: NextChosenAddressData['stores'],
  state: LoadedState,
  env: Pick<Env, 'id'>,
): Update<State> => {
  const known = updateNextChosenAddressData(
    setAvailableRetailers(state, getAvailableRetailersIdList(stores)),
    {isStoresLoading: false, stores},
  );
  const {currentOrder} = known.data;
  if (currentOrder)
    return selectIsReadyToCheckLossesOnCheckout(known)
      ? runCheckLossesOnCheckout(known, currentOrder, env)
      : next(known);
  return isReadyToCheckLosses(known) ? openLoseStoreWarning(known) : next(known);
};

/**
 * Handles the stores of the chosen address when they are loaded or have failed. The message may be about an
 * earlier address.
 */
export const receiveStores = (
  state: LoadedState,
  env: Env,
  fail: (state: LoadedState) => Update<State>,
): Update<State> => {
  const entry = getStoresEntry(env, state.data.newChosenAddress);
  if (!entry || entry.type === 'LOADING') return next(state);
  if (entry.type === 'LOADED') return updateAvailableStoresReceived(entry.storesDTO, state, env);
  if (state.data.currentOrder) return fail(state);
  const unknown = setAvailableRetailers(state, null);
  return isReadyToCheckLosses(unknown) ? openLoseStoreWarning(unknown) : next(unknown);
};

export const handleLosses = (
  state: LoadedState,
  lost: readonly ShipLoss[],
  currentOrderRetailers: readonly string[],
): Update<State> => {
  const known = withLosses(state, {lost, currentOrderRetailers});
  return isReadyToCheckLosses(known) ? openLoseStoreWarning(known) : next(known);
};

const openWarning = (
  state: LoadedState,
  name: typeof LOSE_STORE_MODAL | typeof LOSSES_ON_CHECKOUT_MODAL,
): Update<State> =>
  state.data.isWarningOpen
    ? next(state)
    : pair(updateReadyData(state, {isWarningOpen: true}), makeNavigateEffect({name}));

const openLoseStoreWarning = (state: LoadedState): Update<State> => openWarning(state, LOSE_STORE_MODAL);

const WARNINGS = {
  [ELossesType.PARTIAL]: {isGoodsLost: true, isLowSum: false},
  [ELossesType.PARTIAL_LOW_SUM]: {isGoodsLost: true, isLowSum: true},
  [ELossesType.NO_LOSSES_LOW_SUM]: {isGoodsLost: false, isLowSum: true},
} as const;

/** `undefined` means that the retailer doesn't deliver to the address. */
export const warnOnCheckout = (
  state: LoadedState,
  lossesType: ELossesType | undefined,
  change: (state: LoadedState) => Update<State>,
): Update<State> => {
  if (lossesType === ELossesType.NO_LOSSES) return change(state);
  if (lossesType === undefined || lossesType === ELossesType.ALL) return openLoseStoreWarning(state);
  return openWarning(
    updateReadyData(state, {lossesWarningData: WARNINGS[lossesType]}),
    LOSSES_ON_CHECKOUT_MODAL,
  );
};

const SPECIAL_STORE_KINDS = ['restaurant', 'pharmacy'] as const;
const getStoreKind = (vertical: string | undefined) =>
  SPECIAL_STORE_KINDS.find(kind => kind === vertical?.toLowerCase()) ?? 'grocery';

export const selectLossesWarning = (state: State): {readonly title: string; readonly message: string} => {
  const order = isLoaded(state) ? state.data.currentOrder : undefined;
  const warning = isLoaded(state) ? state.data.lossesWarningData : undefined;
  const kind = getStoreKind(order?.retailer.vertical);
  const shop = {retailerName: order?.retailer.name ?? ''};
  if (warning?.isLowSum && !warning.isGoodsLost)
    return {
      title: t('warnings.noLossesWithLowSum'),
      message: t(`warnings.${kind}.noLossesLowSumPricesChanged`, shop),
    };
  const message = warning?.isLowSum ? 'someLossesLowSum' : 'noGoodsInTheNearestStore';
  return {
    title: t(`warnings.${kind}.someGoodsUnavailable`),
    message: t(`warnings.${kind}.${message}`, shop),
  };
};

/** Returns the text of the warning about lost goods, and the goods. */
export const selectLoseStoreWarning = (state: State) => {
  if (!isLoaded(state)) return {message: '', lost: []};
  const {losses, currentOrder} = state.data;
  const {lost, availableRetailers} = losses;
  if (lost.length === 0)
    return {message: t('storeLost', {retailerName: currentOrder?.retailer.name ?? ''}), lost};
  if (availableRetailers?.length === 0) return {message: t('nobodyDelivers'), lost};
  const isStoreLost = lost.every(({retailer}) => availableRetailers?.includes(String(retailer.id)) === false);
  return {message: t(isStoreLost ? 'newStoreFound' : 'partOfGoodsLost'), lost};
};
