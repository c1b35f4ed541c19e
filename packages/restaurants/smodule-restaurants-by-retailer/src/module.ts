import {makeAnswerEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {extraOf, Paths, publicHttpApi} from '@lmco/smodule-http';
import {RestaurantDTOSchema} from '@lmco/utils-restaurants';
import {restaurantsByRetailer} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {
  initialStateUpdater,
  restaurantsByRetailerIdCompleteUpdater,
  restaurantsByRetailerIdUpdater,
} from './state';

const RestaurantsOfRetailerHttpSchema = {
  key: 'RestaurantsOfRetailer',
  shape: z.object({restaurants: z.validItems(RestaurantDTOSchema)}),
};

export const moduleDefinition = restaurantsByRetailer.define({
  init: () => next(initialStateUpdater()),
  update: makeUpdate<State, Msg>({
    FETCH_RESTAURANTS_BY_RETAILER_ID: (state, request, env) =>
      pair(
        restaurantsByRetailerIdUpdater(state, request),
        publicHttpApi.get({
          path: Paths.RestaurantsList({retailerId: request.retailerId, lat: request.lat, lon: request.lon}),
          schema: RestaurantsOfRetailerHttpSchema,
          extra: request,
          invoker: {moduleId: env.id, resultMsg: msgs.FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE.type},
        }),
      ),
    FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE: (state, answer) => {
      const {invoker} = extraOf(answer);
      return pair(
        restaurantsByRetailerIdCompleteUpdater(state, answer),
        invoker ? makeAnswerEffect(answer, invoker) : none(),
      );
    },
  }),
});
