import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {
  RestaurantMainCategoriesHttpSchema,
  RestaurantMenuHttpSchema,
  RestaurantsPopularProductsResponseHttpSchema,
} from '../../packages/restaurants/utils-restaurants/src/menu';
import type {
  RestaurantSelectionListResponseHttpSchema,
  RestaurantSelectionResponseHttpSchema,
} from '../../packages/restaurants/utils-restaurants/src/selections';
import type {
  RestaurantOrderedResponseSchema,
  RestaurantResponseHttpSchema,
  RestaurantsAvailabilityResponseHttpSchema,
  RestaurantsListResponseHttpSchema,
  RestaurantsRatingResponseHttpSchema,
} from '../../packages/restaurants/utils-restaurants/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {pageOf} from '../paging';
import {menuAdvertOf} from '../world/ads';
import {trackerOf} from '../world/ads-creative';
import {termsOf} from '../world/delivery-terms';
import {createPlacedOrders} from '../world/placed-orders';
import {type RestaurantQuery, ratingAnswerOf, restaurantAnswerOf} from '../world/restaurant-answers';
import {filtersAt, listRestaurants, selectionOf, selectionsAt} from '../world/restaurant-lists';
import {mainCategoriesOf, menuSectionsOf, popularDishesOf, withAdvert} from '../world/restaurant-menus';
import {findRetailer} from '../world/retailers';
import {createShelves} from '../world/shelves';
import type {Store} from '../world/shop-model';
import {findStore, storesFor} from '../world/stores';

const listAnswer = answerFor<typeof RestaurantsListResponseHttpSchema>();
const restaurantAnswer = answerFor<typeof RestaurantResponseHttpSchema>();
const ratingsAnswer = answerFor<typeof RestaurantsRatingResponseHttpSchema>();
const availabilityAnswer = answerFor<typeof RestaurantsAvailabilityResponseHttpSchema>();
const mainCategoriesAnswer = answerFor<typeof RestaurantMainCategoriesHttpSchema>();
const menuAnswer = answerFor<typeof RestaurantMenuHttpSchema>();
const popularAnswer = answerFor<typeof RestaurantsPopularProductsResponseHttpSchema>();
const selectionsAnswer = answerFor<typeof RestaurantSelectionListResponseHttpSchema>();
const selectionAnswer = answerFor<typeof RestaurantSelectionResponseHttpSchema>();
const orderedAnswer = answerFor<typeof RestaurantOrderedResponseSchema>();

const number = z.mapped(z.string(), Number);
const list = z.optional(z.mapped(z.string(), text => text.split(',')));

const place = {lat: number, lon: number};
const paging = {page: z.optional(number), per_page: z.optional(number)};
const placeQuery = z.object(place);
const listQuery = z.object({
  ...place,
  ...paging,
  retailer_id: z.optional(number),
  label_uuids: list,
  selection_ids: list,
  include: z.optional(z.string()),
});
const orderedQuery = z.object({...place, ...paging});
const restaurantQuery = z.object({lat: z.optional(number), lon: z.optional(number)});
const menuQuery = z.object({
  main_category_id: z.optional(number),
  placement_id: z.optional(z.string()),
  site_id: z.optional(z.string()),
});
const storesQuery = z.object({store_ids: z.mapped(z.string(), ids => ids.split(',').map(Number))});
const idParams = z.object({id: number});

const PER_PAGE = 15;

const isRestaurant = ({retailerId}: Store) => findRetailer(retailerId)?.vertical === 'restaurant';

export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const placed = context.store(createPlacedOrders);

  const responseContextOf = (request: FastifyRequest) => ({
    now: context.now(),
    service: `${request.protocol}://${request.host}`,
  });

  const restaurantSearchOf = (request: FastifyRequest, near: RestaurantQuery['near']): RestaurantQuery => ({
    ...responseContextOf(request),
    near,
    shelves: shelves.current,
  });

  const find = (request: FastifyRequest): Store => {
    const store = findStore(read(idParams, request.params).id);
    if (!store || !isRestaurant(store)) throw notFound('Такого ресторана больше нет');
    return store;
  };

  app.get('/restaurants', async request => {
    const query = read(listQuery, request.query);
    const {lat, lon, page = 1, per_page = PER_PAGE} = query;
    const restaurantSearch = restaurantSearchOf(request, {lat, lon});
    const found = listRestaurants({
      ...restaurantSearch,
      retailerId: query.retailer_id,
      labelUuids: query.label_uuids,
      selectionIds: query.selection_ids,
      narrowing: request.query as Record<string, unknown>,
    });
    const {shown, meta} = pageOf(found, page, per_page);
    const refusals = listRestaurants(restaurantSearch).map(
      store =>
        termsOf(store, {to: restaurantSearch.near, now: restaurantSearch.now, method: 'by_courier'}).refusal,
    );
    return listAnswer({
      meta,
      restaurants: shown.map(store => ({
        ...restaurantAnswerOf(store, restaurantSearch),
        latestOrder: query.include?.includes('latest_order') ? latestOrderFrom(store, request) : undefined,
      })),
      ...filtersAt(restaurantSearch),
      disabledBySurge:
        refusals.includes('full') && refusals.every(refusal => refusal === 'full' || refusal === 'closed'),
    });
  });

  app.get('/restaurants/availability', async request => {
    const near = read(placeQuery, request.query);
    return availabilityAnswer({available: storesFor(near).some(isRestaurant)});
  });

  app.get('/restaurants/ratings', async request => {
    const {store_ids} = read(storesQuery, request.query);
    return ratingsAnswer({
      data: store_ids.flatMap(id => {
        const retailer = findRetailer(findStore(id)?.retailerId ?? 0);
        return retailer ? [{id, ...ratingAnswerOf(retailer)}] : [];
      }),
    });
  });

  app.get('/restaurants/popular_products', async request => {
    const {store_ids} = read(storesQuery, request.query);
    const restaurantSearch = responseContextOf(request);
    return popularAnswer({
      departments: store_ids.flatMap(storeId => {
        const store = findStore(storeId);
        return store && isRestaurant(store)
          ? [{storeId, popularProducts: popularDishesOf(shelves.current, store, restaurantSearch)}]
          : [];
      }),
    });
  });

  app.get('/restaurants/:id', async request => {
    const store = find(request);
    const {lat = store.house.point.lat, lon = store.house.point.lon} = read(restaurantQuery, request.query);
    return restaurantAnswer({
      restaurant: {
        ...restaurantAnswerOf(store, restaurantSearchOf(request, {lat, lon})),
        latestOrder: latestOrderFrom(store, request),
      },
    });
  });

  app.get('/restaurants/:id/main_categories', async request =>
    mainCategoriesAnswer({taxons: mainCategoriesOf(find(request), responseContextOf(request).service)}),
  );

  app.get('/restaurants/:id/departments', async request => {
    const {main_category_id, placement_id} = read(menuQuery, request.query);
    const responseContext = responseContextOf(request);
    const sections = menuSectionsOf(shelves.current, find(request), main_category_id, responseContext);
    const areAdsShown =
      request.headers['show-ads'] !== 'false' && context.flags.state('ads_world') !== 'none';
    return menuAnswer({
      departments:
        placement_id && areAdsShown
          ? withAdvert(
              sections,
              menuAdvertOf({
                ...responseContext,
                tracker: trackerOf(responseContext.service),
                shelves: shelves.current,
              }),
            )
          : sections,
    });
  });

  app.get('/restaurant_selections', async request => {
    const near = read(placeQuery, request.query);
    return selectionsAnswer({restaurantsSelections: selectionsAt(restaurantSearchOf(request, near))});
  });

  app.get('/restaurant_selections/:id', async request => {
    const {id} = read(z.object({id: z.string()}), request.params);
    const selection = selectionOf(id, responseContextOf(request).service);
    if (!selection) throw notFound('Этой подборки больше нет');
    return selectionAnswer({restaurantsSelection: selection});
  });

  /** All orders from restaurants, newest first. */
  const orderedFrom = (accountId: string) =>
    placed.current.ofAccount(accountId).flatMap(({number, shipments}) =>
      shipments.flatMap(shipment => {
        const store = findStore(shipment.storeId);
        return store && isRestaurant(store)
          ? [{number, shipmentNumber: shipment.number, retailerId: store.retailerId}]
          : [];
      }),
    );

  const latestOrderFrom = ({retailerId}: Store, request: FastifyRequest) => {
    const customer = context.guestOrCustomer(request);
    const latest = customer && orderedFrom(customer.id).find(order => order.retailerId === retailerId);
    return latest ? {number: latest.number, shipmentNumber: latest.shipmentNumber} : null;
  };

  app.get('/used_to_order_restaurants', async request => {
    const {lat, lon, page = 1, per_page = PER_PAGE} = read(orderedQuery, request.query);
    const customer = context.guestOrCustomer(request);
    const retailerIds = new Set(customer ? orderedFrom(customer.id).map(({retailerId}) => retailerId) : []);
    const restaurantSearch = restaurantSearchOf(request, {lat, lon});
    const near = listRestaurants(restaurantSearch);
    // The most recently ordered restaurant comes first.
    const known = [...retailerIds].flatMap(id => near.find(({retailerId}) => retailerId === id) ?? []);
    const {shown, meta} = pageOf(known, page, per_page);
    return orderedAnswer({
      meta,
      restaurants: shown.map(store => ({
        ...restaurantAnswerOf(store, restaurantSearch),
        storeRating: ratingAnswerOf(findRetailer(store.retailerId)!),
      })),
    });
  });
};
