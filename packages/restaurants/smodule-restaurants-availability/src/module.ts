import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {RestaurantsAvailabilityResponseHttpSchema} from '@lmco/utils-restaurants';
import {restaurantsAvailability} from './ids';
import type {Msg} from './messages';

export const moduleDefinition = restaurantsAvailability.define({
  init: () => next(null),
  update: makeUpdate<null, Msg>({
    checkRestaurantsAvailability: (state, {address, extra, invoker}) =>
      pair(
        state,
        publicHttpApi.get({
          path: Paths.RestaurantsAvailability(address),
          schema: RestaurantsAvailabilityResponseHttpSchema,
          extra,
          invoker,
        }),
      ),
  }),
});
