import type {Product} from '@lmco/smodule-products';

export const PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN = 'ProductCardBnplOfferDetailsModalScreen';

/** A part of the price, in roubles, and the day on which it is due. */
export type PaymentPart = {readonly date: string; readonly amount: number};

export type Flags = {
  /** In the order of payment. The first part is paid at once. */
  readonly paymentSchedule: readonly PaymentPart[];
  readonly product: Product;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN]: {readonly flags: Flags};
  }
}
