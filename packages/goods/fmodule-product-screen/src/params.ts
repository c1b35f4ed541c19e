import type {AdditionalOrderParams} from '@lmco/smodule-additional-order';
import type {Product} from '@lmco/smodule-products';

/** Where the customer came from, as analytics know it. */
export type ProductAnalyticsParams = {
  readonly source: string;
  readonly sourceIdentifier?: string | number | Readonly<Record<string, unknown>> | undefined;
  readonly productSku?: string | undefined;
  readonly promoId?: string | number | undefined;
  /** The product's place in the list where it was pressed, from 0. */
  readonly index?: number | undefined;
};

/** What a product's page opens with. */
export type ProductScreenParams = {
  readonly productId: number;
  readonly analyticsParams?: ProductAnalyticsParams | undefined;
  /** What the opener knows of it already: shown until the page itself has come. */
  readonly product?: Product | undefined;
  /** Of the same shop, where the customer can't buy in the product's own store. */
  readonly storeId?: number | undefined;
  readonly index?: number | undefined;
  readonly orderRetailer?: unknown;
  readonly shipmentNumber?: string | undefined;
  /** Opened in a shop where the customer scans goods and pays alone. */
  readonly isSpgProductStack?: boolean | undefined;
  /** Whoever follows the link still looks for the store in which the customer can buy it. */
  readonly isOpenedByLink?: boolean | undefined;
  /** The link asked for the reviews. */
  readonly isFeedback?: boolean | undefined;
  /** They have been opened, and aren't again when the browser's history brings the page back. */
  readonly wasFeedbackShown?: boolean | undefined;
  /** With `isFeedback`: a review is written at once, and begins with these stars. */
  readonly score?: number | undefined;
  /** It may come in place of something that was ordered, or is chosen for that: it isn't bought here. */
  readonly preReplacement?: 'offered' | 'chosen' | undefined;
  /** The kind of shop that the customer came from; it counts for more than the shop's own kinds. */
  readonly label?: string | undefined;
  /** The placed order that products are added to. */
  readonly additionalOrderParams?: AdditionalOrderParams | undefined;
  /** A carousel of reviews that wants to know whether one can be written. */
  readonly productsFeedbackCarouselModuleId?: string | undefined;
  readonly screenTestID?: string | undefined;
  /** The variant that the customer has picked since: after a reload it shows again. */
  readonly shownProductId?: number | string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly ProductScreen: ProductScreenParams;
  }
}
