import * as z from '@lmco/core-schema';
import type {Point} from '@lmco/core-utils';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {instanceModuleId} from './ids';
import {msgs} from './messages';

export const ConfirmedDevicesHttpSchema = {
  key: 'AgeConfirmations',
  shape: z.object({users: z.nullish(z.validItems(z.object({anonymousId: z.string()})))}),
};
export type ConfirmedDevices = z.infer<typeof ConfirmedDevicesHttpSchema.shape>;

/** The texts of a restriction. It is valid without them, too. */
const text = z.catch(z.string(), '');

const ItemsSchema = z.nullish(
  z.validItems(
    z.object({
      title: text,
      description: text,
      image: text,
      // A type that this version doesn't know restricts none of the products that it knows.
      prohibitionType: z.string(),
    }),
  ),
);

export const RestrictionsHttpSchema = {
  key: 'Restrictions',
  shape: z.object({
    restrictions: z.validItems(
      z.object({
        storeId: z.string(),
        storeRestriction: ItemsSchema,
        categoryRestriction: ItemsSchema,
        productRestriction: ItemsSchema,
      }),
    ),
  }),
};

const ProductStoreHttpSchema = {
  key: 'ProductStore',
  shape: z.object({product: z.object({storeId: z.nullish(z.union([z.number(), z.string()]))})}),
};
export type ProductStore = z.infer<typeof ProductStoreHttpSchema.shape>;

const makeInvoker = <Msg extends string>(resultMsg: Msg) => ({moduleId: instanceModuleId, resultMsg});

export const makeGetIsAdultRequestEffect = (deviceId: string, confirmations: number) =>
  publicHttpApi.get({
    path: Paths.ageConfirmations(deviceId),
    schema: ConfirmedDevicesHttpSchema,
    extra: confirmations,
    invoker: makeInvoker(msgs.confirmationLoaded.type),
  });

export const makeSetIsAdultRequestEffect = (deviceId: string) =>
  publicHttpApi.post({
    path: Paths.ageConfirmations(),
    data: {deviceId},
    invoker: makeInvoker(msgs.confirmationSaved.type),
  });

export const makeGetRestrictionsByStoreIdRequestEffect = (storeId: string, check: number) =>
  publicHttpApi.get({
    path: Paths.restrictions.byStore(storeId),
    schema: RestrictionsHttpSchema,
    timeout: REQUEST_TIMEOUT_MS,
    extra: {check, storeId},
    invoker: makeInvoker(msgs.storeRestrictionLoaded.type),
  });

/** The customer is waiting for a response. After this time, the check continues without the restrictions. */
const REQUEST_TIMEOUT_MS = 3000;

const BY_LOCATION_REQUEST_ID = 'adult/restrictions-by-location';

/** Cancels the previous request, because only the latest address counts. */
export const makeGetRestrictionsByLocationRequestEffect = (place: Point) => [
  publicHttpApi.abort(BY_LOCATION_REQUEST_ID),
  publicHttpApi.get({
    path: Paths.restrictions.byLocation(place),
    schema: RestrictionsHttpSchema,
    requestId: BY_LOCATION_REQUEST_ID,
    invoker: makeInvoker(msgs.restrictionsInfoLoaded.type),
  }),
];

export const makeGetProductRequestEffect = (productId: string, check: number) =>
  publicHttpApi.get({
    path: Paths.MultiProductById(productId),
    schema: ProductStoreHttpSchema,
    extra: check,
    invoker: makeInvoker(msgs.productLoaded.type),
  });
