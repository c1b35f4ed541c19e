import type {Effects, Env} from '@lmco/core-runtime';
import {buildParams, NEAREST_CITY_ID_NUMBER} from '@lmco/fmodule-modal-pickup-store-select';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {selectShelvesFromEnv} from '@lmco/smodule-shelves';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {PickupAlertFlags} from './ids';
import {msgs} from './messages';
import {PharmacyRetailersHttpSchema, PickupPlacesHttpSchema} from './server';
import {t} from './texts';

export type AlertEnv = Env<PickupAlertFlags>;

export const makeShowErrorEffect = (): Effects => publicSnackbarApi.showSnackbar({text: t('errorMessage')});

/** Returns the main page's category of pharmacies. */
export const getPharmacyShelf = (env: Pick<Env, 'state'>) =>
  selectShelvesFromEnv(env)?.shelves.find(({code}) => code === 'pharmacy');

/** Returns the pharmacy and the address to search for, or `undefined` as long as one of them isn't known. */
export const getPickupPlace = (env: AlertEnv) => {
  const store = getChosenStoreFromEnv(env);
  const shipAddress = getLastShippingAddress(env);
  // A search in all stores offers products of other pharmacies than the open one.
  const retailerId = Number(env.flags.productToAdd?.retailerId || store?.retailerId) || undefined;
  if (!shipAddress || retailerId === undefined) return undefined;
  const isOpenStore = Number(store?.retailerId) === retailerId;
  return {
    retailerId,
    cityIdConst: (isOpenStore && store?.cityId) || NEAREST_CITY_ID_NUMBER,
    shipAddress,
  };
};

/** Checks whether the pharmacy itself has pickup places. */
export const makeFetchStores = (env: AlertEnv, extra?: unknown): Effects => {
  const place = getPickupPlace(env);
  return place
    ? publicHttpApi.get({
        path: Paths.Stores.forModalPickup({
          ...buildParams({...place, filterUUID: '', shippingMethod: 'pickup'}),
          perPage: 1,
          page: 1,
        }),
        schema: PickupPlacesHttpSchema,
        requestId: env.id,
        extra,
        invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_STORES.type},
      })
    : makeShowErrorEffect();
};

/** Checks whether other pharmacies have pickup places. */
export const makeFetchRetailers = (env: AlertEnv): Effects => {
  const address = getLastShippingAddress(env);
  const shelf = getPharmacyShelf(env);
  return address && shelf
    ? publicHttpApi.get({
        path: Paths.Pharma.retailers(address, shelf.uuid),
        schema: PharmacyRetailersHttpSchema,
        requestId: env.id,
        invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_RETAILERS.type},
      })
    : makeShowErrorEffect();
};
