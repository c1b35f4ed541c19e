import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type * as z from '@lmco/core-schema';
import type {LossesAnswer} from '@lmco/smodule-address-losses';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {Restaurant, RestaurantsListBarsResponseHttpSchema} from '@lmco/utils-restaurants';

export type BarsAnswer = z.infer<typeof RestaurantsListBarsResponseHttpSchema.shape>;

export const msgs = m.messages({
  restart: m.payload('void'),
  refresh: m.payload('void'),
  loadMore: m.payload('void'),
  restaurantsReceived: m.payload<HttpAnswer<BarsAnswer>>(),
  restaurantPressed: m.payload<Restaurant>(),
  closedRestaurantConfirmed: m.payload<{readonly extra: Restaurant}>(),
  cartLossesAnswered: m.payload<LossesAnswer>(),
  restaurantSelected: m.payload<Result<unknown, unknown>>(),
  backPressed: m.payload('void'),
  internetChanged: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;
