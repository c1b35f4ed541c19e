import * as z from '@lmco/core-schema';
import type {
  StoreFiltersHttpSchema,
  StoreRatingsHttpSchema,
} from '../../packages/home/fmodule-store-filtered-screen/src/server';
import type {SFSConfigHttpSchema} from '../../packages/home/fmodule-store-filtered-screen-config/src/config';
import type {JobCarouselHttpSchema} from '../../packages/home/fmodule-store-filtered-screen-config/src/sections/job-carousel/server';
import type {QuickFiltersHttpSchema} from '../../packages/home/fmodule-store-filtered-screen-config/src/sections/quick-filters/server';
import type {RetailerListHttpSchema} from '../../packages/home/fmodule-store-filtered-screen-config/src/sections/retailer-list/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import type {StoreMethod} from '../world/delivery-terms';
import {pictureOf, picturePath} from '../world/pictures';
import {findRetailer} from '../world/retailers';
import {storeAnswerOf} from '../world/store-answers';
import {filtersFor, storesInList} from '../world/store-lists';
import {findStore} from '../world/stores';

const filtersAnswer =
  answerFor<[typeof StoreFiltersHttpSchema, typeof JobCarouselHttpSchema, typeof QuickFiltersHttpSchema]>();
const ratingsAnswer = answerFor<typeof StoreRatingsHttpSchema>();
const configAnswer = answerFor<typeof SFSConfigHttpSchema>();
const listAnswer = answerFor<typeof RetailerListHttpSchema>();

const number = z.mapped(z.string(), Number);

const place = {lat: number, lon: number, shipping_method: z.optional(z.string())};
const filtersQuery = z.object({...place, store_code: z.string()});
const listQuery = z.object({
  ...place,
  config_id: z.optional(z.string()),
  label_code: z.optional(z.string()),
  label_uuids: z.optional(z.string()),
  page_token: z.optional(number),
});
const ratingsQuery = z.object({store_ids: z.string()});

const PER_PAGE = 15;

const methodOf = (method: string | undefined): StoreMethod => (method === 'pickup' ? 'pickup' : 'by_courier');

const filtersUrl = {
  baseUrl: 'store-filters',
  queryParams: [{name: 'shipping_method', type: 'shipping_method'}],
};

export const routes: Routes = (app, context) => {
  app.get('/store-filters', async request => {
    const {lat, lon, shipping_method, store_code} = read(filtersQuery, request.query);
    const {labels, quickFilters, methods} = filtersFor({
      near: {lat, lon},
      now: context.now(),
      method: methodOf(shipping_method),
      codes: [store_code],
    });
    const service = `${request.protocol}://${request.host}`;
    return filtersAnswer({
      data: {
        jobFilters: [
          {
            blockId: 'jobs',
            data: [
              {
                multi: true,
                type: 'jobs',
                contentId: 'label_uuids',
                items: labels.map(({id, code, title, picture}) => ({
                  title,
                  mainImageUrl: service + picturePath(pictureOf(picture), 'whole', 240),
                  value: id,
                  code,
                  hasChildrenFilters: false,
                  adultOnly: code === 'drinks',
                })),
              },
            ],
          },
        ],
        quickFilters: quickFilters.map(({contentId, value, title, icon}) => ({
          title,
          blockId: 'quick',
          contentId,
          type: 'quick_filter',
          value,
          icon: icon === undefined ? undefined : {name: icon},
        })),
        availableShippingMethodKinds: methods.map(method => ({
          kind: method === 'pickup' ? 'PICKUP' : 'COURIER',
        })),
      },
    });
  });

  app.get('/stores/ratings', async request => {
    const ids = read(ratingsQuery, request.query).store_ids.split(',').map(Number);
    return ratingsAnswer({
      data: ids.flatMap(storeId => {
        const store = findStore(storeId);
        const retailer = store && findRetailer(store.retailerId);
        return retailer ? [{storeId, rating: retailer.rating, ratingsCount: retailer.ratingsCount}] : [];
      }),
    });
  });

  app.get('/screens/filtered_stores/:storeType', async request => {
    const {storeType} = read(z.object({storeType: z.string()}), request.params);
    return configAnswer({
      groups: [],
      sections: [
        {type: 'ShippingMethodSwitch', id: 'switch', controls: ['shipping_method'], url: filtersUrl},
        ...(storeType === 'shopsFilter'
          ? [{type: 'JobCarousel' as const, id: 'jobs', depends: ['shipping_method'], url: filtersUrl}]
          : []),
        {
          type: 'QuickFilters',
          id: 'quick',
          controls: ['quick_filter'],
          depends: ['shipping_method'],
          url: filtersUrl,
        },
        {
          type: 'RetailerListV2',
          id: 'stores',
          controls: ['quick_filter'],
          depends: ['shipping_method', 'quick_filter', 'label_uuids'],
          url: {baseUrl: 'screen-config/retailer-list'},
        },
      ],
    });
  });

  app.get('/screen-config/retailer-list', async request => {
    const query = read(listQuery, request.query);
    const {lat, lon, config_id = 'shopsFilter', label_code, label_uuids, page_token: from = 0} = query;
    const storeQuery = {near: {lat, lon}, now: context.now(), method: methodOf(query.shipping_method)};
    const found = storesInList({
      ...storeQuery,
      codes: label_code ? [label_code] : (label_uuids?.split(',') ?? [config_id]),
      narrowing: request.query as Record<string, unknown>,
    });
    const service = `${request.protocol}://${request.host}`;
    const next = from + PER_PAGE;
    return listAnswer({
      sections: found
        .slice(from, next)
        .map(store => ({type: 'StandardRetailer', data: storeAnswerOf(store, {...storeQuery, service})})),
      nextPageToken: next < found.length ? String(next) : undefined,
    });
  });
};
