import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {ShelfHttpSchema} from '../../packages/restaurants/fmodule-business-lunch/src/entry/server';
import type {
  ComboFiltersHttpSchema,
  ComboListHttpSchema,
} from '../../packages/restaurants/fmodule-business-lunch/src/list/server';
import type {
  AnotherComboHttpSchema,
  DishListHttpSchema,
} from '../../packages/restaurants/fmodule-business-lunch/src/shared/records';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {anotherComboOf, dishSetsOf, lunchAnswersAt, lunchFiltersAt} from '../world/business-lunch';
import type {RestaurantQuery} from '../world/restaurant-answers';
import {createShelves} from '../world/shelves';
import {findStore} from '../world/stores';

const shelfAnswer = answerFor<typeof ShelfHttpSchema>();
const listAnswer = answerFor<typeof ComboListHttpSchema>();
const filtersAnswer = answerFor<typeof ComboFiltersHttpSchema>();
const dishListAnswer = answerFor<typeof DishListHttpSchema>();
const anotherComboAnswer = answerFor<typeof AnotherComboHttpSchema>();

/** Both coordinates are missing until the customer has chosen an address. */
const coordinates = z.object({lat: z.optional(z.number()), lon: z.optional(z.number())});
const placeBody = z.object({coordinates});
const listBody = z.object({
  coordinates,
  page: z.int(),
  amount: z.int(),
  cuisineId: z.optional(z.string()),
  dishTypeIds: z.array(z.number()),
  priceLimit: z.optional(z.number()),
});
const storeBody = z.object({storeId: z.number()});
const comboBody = z.object({
  storeId: z.number(),
  /** The dishes of the combo that the customer sees now. */
  dishesSku: z.array(z.string()),
  amount: z.optional(z.int()),
  dishTypeIds: z.optional(z.array(z.number())),
  priceLimit: z.optional(z.number()),
});

/** Number of offers on the shelf. The list has the others. */
const MAX_ON_SHELF = 5;
const PER_PAGE = 8;

export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);

  const responseContextOf = (request: FastifyRequest) => ({
    now: context.now(),
    service: `${request.protocol}://${request.host}`,
  });

  const readRestaurantQuery = (request: FastifyRequest): RestaurantQuery | undefined => {
    const {lat, lon} = read(placeBody, {
      coordinates: (request.body as z.infer<typeof placeBody> | null)?.coordinates,
    }).coordinates;
    return lat === undefined || lon === undefined
      ? undefined
      : {...responseContextOf(request), near: {lat, lon}, shelves: shelves.current};
  };

  const findRestaurant = (storeId: number) => {
    const store = findStore(storeId);
    if (!store) throw notFound('Такого ресторана больше нет');
    return store;
  };

  app.post('/business_lunch/shelf', async request => {
    const restaurantQuery = readRestaurantQuery(request);
    const lunches = restaurantQuery ? lunchAnswersAt(restaurantQuery) : [];
    return shelfAnswer({shelves: lunches.slice(0, MAX_ON_SHELF), count: lunches.length});
  });

  app.post('/business_lunch/combos', async request => {
    const {page, coordinates: _, ...wishes} = read(listBody, request.body);
    const restaurantQuery = readRestaurantQuery(request);
    const lunches = restaurantQuery ? lunchAnswersAt(restaurantQuery, wishes) : [];
    return listAnswer({
      lunches: lunches.slice((page - 1) * PER_PAGE, page * PER_PAGE),
      meta: {
        currentPage: page,
        nextPage: page * PER_PAGE < lunches.length ? page + 1 : null,
        totalCount: lunches.length,
      },
    });
  });

  app.post('/business_lunch/filters', async request => {
    const restaurantQuery = readRestaurantQuery(request);
    return filtersAnswer({filters: restaurantQuery ? lunchFiltersAt(restaurantQuery) : []});
  });

  app.post('/business_lunch/dishes', async request => {
    const {storeId} = read(storeBody, request.body);
    return dishListAnswer(dishSetsOf(shelves.current, findRestaurant(storeId), responseContextOf(request)));
  });

  app.post('/business_lunch/combos/another', async request => {
    const {storeId, dishesSku, ...wishes} = read(comboBody, request.body);
    const dishSet = anotherComboOf(
      shelves.current,
      findRestaurant(storeId),
      {...wishes, previousSkus: dishesSku},
      responseContextOf(request),
    );
    if (!dishSet) throw notFound('Сегодня сеты закончились');
    return anotherComboAnswer({dishSet});
  });
};
