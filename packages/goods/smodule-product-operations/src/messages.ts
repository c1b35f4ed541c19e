import type {AnsweredChange} from '@lmco/cart-service';
import type {Effects, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {LineChangesEvent, SavedLineChange} from '@lmco/smodule-current-order';
import type {Product} from '@lmco/smodule-products';
import type {AddedParams, RemovedParams, RequestSentParams} from './analytics-params';

export type PacksChange = {
  readonly product: Product;
  /** A number, or one more or one fewer than the cart contains when the change is made. */
  readonly packs: number | 'one-more' | 'one-fewer';
  readonly added?: AddedParams | undefined;
  readonly requestSent?: RequestSentParams | undefined;
  readonly removed?: RemovedParams | undefined;
  /** Describes the ad for analytics, if the product is from an advertiser's collection. */
  readonly collection?: AddedParams | undefined;
  /** The screen on which the product was pressed. Set if a dialog covers it now. */
  readonly screenName?: string | undefined;
  /** What to do once the line is in the cart. */
  readonly after?: Effects | undefined;
};

export const msgs = m.messages({
  changePacks: m.payload<PacksChange>(),
  ageConfirmed: m.payload<{readonly extra: PacksChange}>(),
  cartResponseReceived: m.payload<readonly AnsweredChange[]>(),
  /** The server has received everything, so changes that weren't reported until now have had no effect. */
  cartChangesSent: m.payload('void'),
  // The same for the current order, while the cart service is turned off.
  orderLineReceived: m.payload<SavedLineChange>(),
  orderLinesChanged: m.payload<LineChangesEvent>(),
  /** The cart can't add a product that doesn't name its store. */
  productRefused: m.payload<{readonly productId: string; readonly reason: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
