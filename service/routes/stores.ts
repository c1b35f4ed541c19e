import * as z from '@lmco/core-schema';
import type {
  StoreDTO,
  StoreHttpSchema,
  StoreIdsHttpSchema,
  StoresHttpSchema,
} from '../../packages/shops/smodule-stores/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import type {StoreMethod} from '../world/delivery-terms';
import {pickupStoresIn} from '../world/pickup';
import {findRetailer} from '../world/retailers';
import type {Store} from '../world/shop-model';
import {storeAnswerOf} from '../world/store-answers';
import {storesInList} from '../world/store-lists';
import {findStore, storesFor} from '../world/stores';

const storesAnswer = answerFor<typeof StoresHttpSchema>();
const storeIdsAnswer = answerFor<typeof StoreIdsHttpSchema>();
const storeAnswer = answerFor<typeof StoreHttpSchema>();

const number = z.mapped(z.string(), Number);

const storesQuery = z.object({
  lat: number,
  lon: number,
  shipping_method: z.optional(z.string()),
  retailer_id: z.optional(number),
  radius: z.optional(number),
  city_id: z.optional(number),
  /** Categories of stores. `label_code` is a single one, `label_uuids` are several of which any may match. */
  label_code: z.optional(z.string()),
  label_uuids: z.optional(z.string()),
  page: z.optional(number),
  per_page: z.optional(number),
});

const storeQuery = z.object({
  lat: z.optional(number),
  lon: z.optional(number),
  shipping_method: z.optional(z.string()),
});

const methodOf = (name: string | undefined): StoreMethod => (name === 'pickup' ? 'pickup' : 'by_courier');

/** Stores of retailers that don't deliver. */
const withoutDelivery = (stores: readonly Store[]) =>
  stores.filter(({retailerId}) => !findRetailer(retailerId)?.delivery);

/** Stores that take no orders now are sorted last. */
const startOf = ({nextDelivery}: StoreDTO) => nextDelivery?.startsAt ?? '9999';

const compareDeliveryTimes = (one: StoreDTO, other: StoreDTO) => startOf(one).localeCompare(startOf(other));

export const routes: Routes = (app, context) => {
  app.get('/stores', async request => {
    const query = read(storesQuery, request.query);
    const near = {lat: query.lat, lon: query.lon};
    const method = methodOf(query.shipping_method);
    const now = context.now();
    const service = `${request.protocol}://${request.host}`;
    const answerOf = (store: Store) => storeAnswerOf(store, {near, now, service, method});
    const isWanted = ({retailerId}: Store) => [undefined, retailerId].includes(query.retailer_id);
    const {label_code, label_uuids, retailer_id} = query;
    const codes = label_code ? [label_code] : label_uuids?.split(',');
    // For pickup, the nearest store comes first. For delivery, the soonest.
    const findAll = () =>
      method === 'pickup'
        ? pickupStoresIn({near, radius: query.radius, cityId: query.city_id, retailerId: retailer_id}).map(
            answerOf,
          )
        : storesFor(near).filter(isWanted).map(answerOf).toSorted(compareDeliveryTimes);
    const narrowing = request.query as Record<string, unknown>;
    const wanted =
      codes && retailer_id === undefined
        ? [
            ...storesInList({near, now, method, codes, narrowing}).map(answerOf),
            ...(query.shipping_method === 'courier_and_pickup'
              ? withoutDelivery(storesInList({near, now, method: 'pickup', codes, narrowing})).map(store =>
                  storeAnswerOf(store, {near, now, service, method: 'pickup'}),
                )
              : []),
          ]
        : findAll();
    // Without a page number, the response contains all stores.
    const {page = 1, per_page = Math.max(1, wanted.length)} = query;
    const totalPages = Math.max(1, Math.ceil(wanted.length / per_page));
    return storesAnswer({
      stores: wanted.slice((page - 1) * per_page, page * per_page),
      meta: {
        currentPage: page,
        nextPage: page < totalPages ? page + 1 : null,
        totalPages,
        perPage: per_page,
        totalCount: wanted.length,
      },
    });
  });

  app.get('/stores/ids', async request => {
    const {lat, lon} = read(storesQuery, request.query);
    return storeIdsAnswer({data: storesFor({lat, lon}).map(({id}) => id)});
  });

  app.get('/stores/:id', async request => {
    const store = findStore(Number((request.params as {id: string}).id));
    if (!store) throw notFound('Такого магазина нет');
    const {
      lat = store.house.point.lat,
      lon = store.house.point.lon,
      ...query
    } = read(storeQuery, request.query);
    const service = `${request.protocol}://${request.host}`;
    const method = methodOf(query.shipping_method);
    return storeAnswer({
      store: storeAnswerOf(store, {near: {lat, lon}, now: context.now(), service, method}),
    });
  });
};
