/** Where the sale was opened. The last two are used on return from the payment page. */
export type SaleSource = 'cart' | 'profile' | 'deeplink' | 'payment processing';

export const OLVA_PRIME_NATIVE_SALE = 'OLVA_PRIME_NATIVE_SALE';
export const OLVA_PRIME_NATIVE_SALE_V2 = 'OLVA_PRIME_NATIVE_SALE_V2';
export const OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL = 'OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL';

/** Storage key of the number of times that each badge of the offer was seen. */
export const BADGE_COUNTERS_KEY = 'olva-prime-native-sale/benefits-views-counters';

/**
 * Storage key of the place where the sale was opened. It is stored because in browsers the payment page
 * replaces the app.
 */
export const SALE_SOURCE_KEY = 'olva-prime-native-sale/source';

/** The first path fragment of the link with which the payment page returns to the app. */
export const SALE_LINK = 'olva_prime_sale';

type SaleParams = {readonly source?: SaleSource | undefined};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [OLVA_PRIME_NATIVE_SALE]: SaleParams;
    readonly [OLVA_PRIME_NATIVE_SALE_V2]: SaleParams;
    /** The title of the partner whose benefits are shown. */
    readonly [OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL]: {readonly partner: string};
  }
}
