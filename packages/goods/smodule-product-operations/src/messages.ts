import type {AnsweredChange} from '@lmco/cart-service';
import type {Effects, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {LinesNews, NotedLine} from '@lmco/smodule-current-order';
import type {Product} from '@lmco/smodule-products';
import type {AddedParams, RemovedParams, RequestSentParams} from './analytics-params';

export type PacksChange = {
  readonly product: Product;
  /** A number, or one more or one fewer than there are when the change is made. */
  readonly packs: number | 'one-more' | 'one-fewer';
  readonly added?: AddedParams | undefined;
  readonly requestSent?: RequestSentParams | undefined;
  readonly removed?: RemovedParams | undefined;
  /** What analytics say of the advertisement in whose collection it stands. */
  readonly collection?: AddedParams | undefined;
  /** Where it was pressed, once a question lies over that. */
  readonly screenName?: string | undefined;
  /** What to do once the line is in the cart. */
  readonly after?: Effects | undefined;
};

export const msgs = m.messages({
  changePacks: m.payload<PacksChange>(),
  ageConfirmed: m.payload<{readonly extra: PacksChange}>(),
  cartAnswered: m.payload<readonly AnsweredChange[]>(),
  /** The service has everything: what hasn't been told of by now has come to nothing. */
  cartSettled: m.payload('void'),
  // The same from the current order, while the cart service is off.
  orderLineNoted: m.payload<NotedLine>(),
  orderLinesChanged: m.payload<LinesNews>(),
  /** The cart can't take a product that doesn't say where it stands. */
  productRefused: m.payload<{readonly productId: string; readonly reason: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
