import type {Effects, Env, Invoker, Result} from '@lmco/core-runtime';
import {makeAnswerEffect} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {EShippingMethodKind} from '@lmco/core-utils';
import {makeOpenAddressEffect as makeOpenAddress} from '@lmco/fmodule-store-filtered-screen';
import {getShippingMethodOf, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {publicRestaurantPausedApi} from '@lmco/smodule-restaurant-paused';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {Restaurant} from '@lmco/utils-restaurants';
import type {RestaurantChoice} from './messages';
import {t} from './texts';

const EMPTY_ADDRESS: ShipAddress = {city: '', street: '', building: '', lat: 0, lon: 0};

export const makeOpenAddressEffect = (env: Pick<Env, 'state'>, address: ShipAddress | null): Effects =>
  makeOpenAddress(env, {storeType: 'readyFood', shippingAddress: address ?? EMPTY_ADDRESS});

/** The old list stays visible, so tell the customer that it isn't up to date. */
export const showNotRefreshed = (): Effects => publicSnackbarApi.showSnackbar({text: t('notRefreshed')});

/** Whether the customer has a cart for pickup there. */
export const hasPickupCart = ({serverId}: Pick<Restaurant, 'serverId'>, env: Pick<Env, 'state'>): boolean =>
  getShippingMethodOf(env, serverId) === EShippingMethodKind.PICKUP;

type OpenOptions = {
  /** Where the customer found the restaurant, for the analytics of its screen. */
  readonly source: string;
  /** The dish that opens above the menu. */
  readonly dishId?: string | number | undefined;
  /** If omitted, a pickup order there stays a pickup order. */
  readonly shippingMethod?: EShippingMethodKind;
};

/** Makes the restaurant the chosen store, and opens its screen with the known data. */
export const makeOpenRestaurantEffect = (
  restaurant: Restaurant,
  shippingAddress: ShipAddress,
  invoker: Invoker<Result<unknown, unknown>>,
  {source, dishId, shippingMethod}: OpenOptions,
): Effects =>
  publicChosenStoreApi.selectStore(
    {
      storeId: restaurant.serverId,
      store: restaurant,
      shippingAddress,
      shippingMethod,
      pageParams: {source, ...(dishId !== undefined && {initialSelectedProductId: dishId})},
    },
    invoker,
  );

/**
 * Says that the restaurant accepts no orders yet. `invoker` gets a message if the customer wants to see the
 * menu anyway.
 */
export const makeShowPausedEffect = (
  choice: RestaurantChoice,
  invoker: Invoker<{readonly extra: RestaurantChoice}>,
): Effects =>
  publicRestaurantPausedApi.showRestaurantPausedModal({
    restaurant: choice.restaurant,
    continueEffect: makeAnswerEffect({extra: choice}, invoker),
  });
