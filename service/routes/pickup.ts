import * as z from '@lmco/core-schema';
import type {NearestRetailersHttpSchema} from '../../packages/places/fmodule-pickup-retailers/src/server';
import type {CitiesHttpSchema} from '../../packages/places/smodule-pickup-city-select/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {isOfPickupCategory, pickupLabelsOf, pickupStoresIn} from '../world/pickup';
import {appearanceOf, findRetailer} from '../world/retailers';
import type {Store} from '../world/shop-model';
import {stores} from '../world/stores';
import {cities, distance, town} from '../world/town';

const retailersAnswer = answerFor<typeof NearestRetailersHttpSchema>();
const citiesAnswer = answerFor<typeof CitiesHttpSchema>();

const number = z.mapped(z.string(), Number);

const retailersQuery = z.object({
  lat: number,
  lon: number,
  with_nearest_store: z.optional(z.string()),
  with_labels: z.optional(z.string()),
  radius: z.optional(number),
  shipping_method: z.optional(z.string()),
  city_id: z.optional(number),
  label_code: z.optional(z.string()),
});

const citiesQuery = z.object({
  with_pickup: z.optional(z.string()),
  keyword: z.optional(z.string()),
  page: z.optional(number),
  per_page: z.optional(number),
});

export const routes: Routes = app => {
  app.get('/retailers/nearest', async request => {
    const query = read(retailersQuery, request.query);
    const near = {lat: query.lat, lon: query.lon};
    const found = pickupStoresIn({near, radius: query.radius, cityId: query.city_id});
    const storesOf = new Map<number, Store[]>();
    for (const store of found)
      storesOf.set(store.retailerId, [...(storesOf.get(store.retailerId) ?? []), store]);
    const service = `${request.protocol}://${request.host}`;
    return retailersAnswer({
      retailers: [...storesOf].flatMap(([id, places]) => {
        const retailer = findRetailer(id);
        const [nearest] = places;
        if (!retailer || !nearest || !isOfPickupCategory(retailer, query.label_code)) return [];
        const metres = Math.floor(distance(nearest.house.point, near));
        const isOnly = places.length === 1;
        return [
          {
            id,
            name: retailer.name,
            appearance: appearanceOf(retailer, service),
            storesCount: places.length,
            distance: metres,
            hasPickupPoint: retailer.atPickupPoints,
            store:
              query.with_nearest_store === 'true' || isOnly
                ? {id: nearest.id, distance: metres, location: {fullAddress: nearest.address}}
                : null,
          },
        ];
      }),
      ...(query.with_labels === 'true' ? {labels: pickupLabelsOf(found)} : {}),
    });
  });

  app.get('/cities', async request => {
    const {with_pickup, keyword = '', page = 1, per_page = 40} = read(citiesQuery, request.query);
    const wanted = keyword.trim().toLowerCase();
    const known = cities.filter(
      ({id, name}) =>
        name.toLowerCase().includes(wanted) &&
        (with_pickup !== '1' || (id === town.cityId && stores().length > 0)),
    );
    const totalPages = Math.max(1, Math.ceil(known.length / per_page));
    return citiesAnswer({
      cities: known.slice((page - 1) * per_page, page * per_page).map(({id, name}) => ({id, name})),
      meta: {
        currentPage: page,
        nextPage: page < totalPages ? page + 1 : null,
        totalPages,
        perPage: per_page,
        totalCount: known.length,
      },
    });
  });
};
