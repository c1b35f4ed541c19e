import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {EShippingMethodKind, type ShipAddress, shippingAddressToKey} from '@lmco/core-utils';
import {
  detectLossesType,
  type FoundLosses,
  makeFindLossesEffect,
  OffersDifferenceHttpSchema,
} from '@lmco/smodule-address-losses';
import type {HttpAnswer} from '@lmco/smodule-http';
import {endpoint, extraOf, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {msgs} from '../messages';
import type {State} from '../state';
import {t} from '../texts';
import {selectIsEditAccountAddressFlow} from '../warnings';
import type {EntryOrder, OrderCheck} from './order';
import {
  NO_CHECK,
  readCurrentOrder,
  readStoresMap,
  selectCheckoutShipment,
  selectVerticalStores,
} from './order';
import type {CheckedAddress, RestaurantsAnswer} from './server';
import {AvailabilityHttpSchema, RestaurantsHttpSchema} from './server';

/** Id for an unsaved address in requests to the server. */
export const FAKE_ADDRESS_UUID_TO_CHECK_AVAILABILITY = 'check-availability-address-uuid';

type ModuleEnv = Pick<Env, 'id' | 'state'>;

export const updateCurrentOrder = (state: State, currentOrder: EntryOrder): State => ({
  ...state,
  currentOrder,
});

export const updateExtendedDeliveryAvailabilityCheckData = (
  state: State,
  fields: Partial<OrderCheck>,
): State => ({
  ...state,
  extendedDeliveryAvailabilityCheckData: {...state.extendedDeliveryAvailabilityCheckData, ...fields},
});

/** Reads the current order, which may lose goods when the address changes. */
export const handleUpdateCurrentOrder =
  (env: ModuleEnv) =>
  ([state, effects]: Update<State>): Update<State> => {
    const order = readCurrentOrder(env);
    if (!order) return pair(state, effects);
    const known = updateCurrentOrder(state, order);
    const shipment = selectCheckoutShipment(known);
    if (state.restaurants || !shipment) return pair(known, effects);
    return pair(known, [order.address ? requestRestaurants(order.address, shipment, env) : [], effects]);
  };

const requestRestaurants = (
  {lat, lon}: NonNullable<EntryOrder['address']>,
  {retailer}: NonNullable<ReturnType<typeof selectCheckoutShipment>>,
  env: ModuleEnv,
): Effects =>
  publicHttpApi.get({
    path: Paths.RestaurantsList({lat, lon, retailerId: retailer.id}),
    schema: RestaurantsHttpSchema,
    invoker: {moduleId: env.id, resultMsg: msgs.ADDRESS_AVAILABLE_RESTAURANTS_RECEIVED.type},
  });

const requestIds = ({id}: ModuleEnv) => ({availability: `${id}/availability`, losses: `${id}/losses`});

/** Checks how the chosen address would affect the order. Results for the previous address are discarded. */
export const checkOrderAt = (state: State, address: ShipAddress, env: ModuleEnv): Update<State> => {
  if (!state.currentOrder || !selectIsEditAccountAddressFlow(state)) return next(state);
  if (state.currentOrder.isCart)
    return pair(
      {...state, extendedDeliveryAvailabilityCheckData: {...NO_CHECK, isCheckLossesLoading: true}},
      makeFindLossesEffect({address, resultMsg: msgs.RECEIVE_CART_LOSSES.type}),
    );
  const shipment = selectCheckoutShipment(state);
  if (!shipment) return next(state);
  const ids = requestIds(env);
  const extra: CheckedAddress = {addressKey: shippingAddressToKey(address)};
  const checking = {...NO_CHECK, isCheckDeliveryAvailabilityLoading: true, isCheckLossesLoading: true};
  return pair({...state, extendedDeliveryAvailabilityCheckData: checking}, [
    publicHttpApi.abort(ids.availability),
    publicHttpApi.abort(ids.losses),
    publicHttpApi.post({
      path: endpoint`account/addresses/availability`,
      data: {
        retailerSlug: shipment.retailer.slug,
        addresses: [{uuid: FAKE_ADDRESS_UUID_TO_CHECK_AVAILABILITY, lat: address.lat, lon: address.lon}],
      },
      schema: AvailabilityHttpSchema,
      requestId: ids.availability,
      extra,
      invoker: {moduleId: env.id, resultMsg: msgs.ON_CHECK_DELIVERY_AVAILABILITY.type},
    }),
    publicHttpApi.get({
      path: Paths.ChangeAddressOffersDifference(state.currentOrder.number, {
        shippingMethodKind: EShippingMethodKind.COURIER,
        addressParams: address,
      }),
      schema: OffersDifferenceHttpSchema,
      requestId: ids.losses,
      extra,
      invoker: {moduleId: env.id, resultMsg: msgs.ON_CHECK_LOSSES.type},
    }),
  ]);
};

/** Calculates the losses from the data so far. There is no result until the differing goods are known. */
const withLossesType = (state: State, env: ModuleEnv): State => {
  const shipment = selectCheckoutShipment(state);
  const {diffOffers} = state.extendedDeliveryAvailabilityCheckData;
  const stores = selectVerticalStores(readStoresMap(env), state.restaurants ?? [], shipment?.vertical);
  return updateExtendedDeliveryAvailabilityCheckData(state, {
    lossesType: diffOffers && detectLossesType(shipment, stores, diffOffers),
  });
};

const isForChosenAddress = (state: State, {addressKey}: CheckedAddress): boolean =>
  !!state.choseAddress && shippingAddressToKey(state.choseAddress.address) === addressKey;

/** Handles the response of a check, unless another address has been chosen since. */
const handleCheck = <Body>(
  response: HttpAnswer<Body, CheckedAddress>,
  state: State,
  env: ModuleEnv,
  finishedFields: Partial<OrderCheck>,
  read: (body: Body) => Partial<OrderCheck>,
): Update<State> => {
  if (!isForChosenAddress(state, extraOf(response))) return next(state);
  const result = readAnswer(response);
  if (!result.ok || !state.currentOrder)
    return pair(
      updateExtendedDeliveryAvailabilityCheckData(state, finishedFields),
      publicSnackbarApi.showSnackbar({text: t('errors.title')}),
    );
  const fields = {...finishedFields, ...read(result.success)};
  return next(withLossesType(updateExtendedDeliveryAvailabilityCheckData(state, fields), env));
};

/** If the losses are unknown, there is no warning: the customer must confirm again before the order moves. */
export const handleCartLosses = (state: State, {address, lossesType}: FoundLosses): State =>
  isForChosenAddress(state, {addressKey: shippingAddressToKey(address)})
    ? updateExtendedDeliveryAvailabilityCheckData(state, {
        isCheckLossesLoading: false,
        isAddressDeliveryAvailable: lossesType && true,
        lossesType,
      })
    : state;

type DataOf<Creator extends (data: never) => unknown> = Parameters<Creator>[0];

export const handleOnCheckDeliveryAvailability = (
  {data}: {readonly data: DataOf<typeof msgs.ON_CHECK_DELIVERY_AVAILABILITY>},
  state: State,
  env: ModuleEnv,
): Update<State> =>
  handleCheck(data, state, env, {isCheckDeliveryAvailabilityLoading: false}, answer => ({
    isAddressDeliveryAvailable: answer.data.find(
      ({addressUuid}) => addressUuid === FAKE_ADDRESS_UUID_TO_CHECK_AVAILABILITY,
    )?.available,
  }));

export const handleOnCheckLosses = (
  {data}: {readonly data: DataOf<typeof msgs.ON_CHECK_LOSSES>},
  state: State,
  env: ModuleEnv,
): Update<State> =>
  handleCheck(data, state, env, {isCheckLossesLoading: false}, diffOffers => ({diffOffers}));

export const handleAddressAvailableRestaurantsReceived = (
  {data}: {readonly data: HttpAnswer<RestaurantsAnswer>},
  state: State,
  env: ModuleEnv,
): Update<State> => {
  const result = readAnswer(data);
  const known = {...state, restaurants: result.ok ? result.success.restaurants : null};
  return next(state.currentOrder ? withLossesType(known, env) : known);
};
