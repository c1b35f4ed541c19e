import * as z from '@lmco/core-schema';
import type {
  StoresWithProductsHttpSchema,
  VerticalLabelsHttpSchema,
} from '../../packages/catalogue/fmodule-multi-search/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {createMultiSearch} from '../world/multi-search';
import {createSearch} from '../world/search';
import {createShelves} from '../world/shelves';

const filtersAnswer = answerFor<typeof VerticalLabelsHttpSchema>();
const storesAnswer = answerFor<typeof StoresWithProductsHttpSchema>();

const number = z.mapped(z.string(), Number);
const text = z.optional(z.string());
const place = {lat: number, lon: number};

const storesQuery = z.object({
  ...place,
  q: text,
  page: z.optional(number),
  per_page: z.optional(number),
  shipping_method: text,
  sort: text,
  category_ids: text,
  pickup_store_ids: text,
  disable_features: text,
  labels: z.optional(z.union([z.string(), z.array(z.string())])),
});

const MAX_PER_PAGE = 20;

const parseIds = (ids: string | undefined): readonly number[] => (ids ? ids.split(',').map(Number) : []);

/** Routes that search the products of all nearby stores. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const search = context.store(createSearch);

  const createSearchFor = (service: string) =>
    createMultiSearch(shelves.current, search.current, context.now(), service);

  app.get('/multisearch/vertical_filters', async request => {
    const {q, ...near} = read(z.object({...place, q: z.string()}), request.query);
    return filtersAnswer({verticalFilters: [...createSearchFor('').kindsFor(q, near)]});
  });

  app.get('/multisearch-products', async request => {
    const {lat, lon, ...query} = read(storesQuery, request.query);
    return storesAnswer(
      createSearchFor(`${request.protocol}://${request.host}`).page({
        near: {lat, lon},
        text: query.q ?? '',
        isExact: query.disable_features === 'spellcheck',
        method: query.shipping_method === 'pickup' ? 'pickup' : 'by_courier',
        labels: [query.labels ?? []].flat(),
        categoryIds: parseIds(query.category_ids),
        pickupStoreIds: parseIds(query.pickup_store_ids),
        sort: query.sort ?? 'popularity',
        page: query.page ?? 1,
        perPage: Math.min(query.per_page ?? MAX_PER_PAGE, MAX_PER_PAGE),
      }),
    );
  });
};
