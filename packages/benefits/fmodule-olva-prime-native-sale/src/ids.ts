/** Where the sale was opened. The last two are the way back from the payment page. */
export type SaleSource = 'cart' | 'profile' | 'deeplink' | 'payment processing';

export const OLVA_PRIME_NATIVE_SALE = 'OLVA_PRIME_NATIVE_SALE';
export const OLVA_PRIME_NATIVE_SALE_V2 = 'OLVA_PRIME_NATIVE_SALE_V2';
export const OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL = 'OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL';

/** Under which the device keeps how often each badge of the offer was seen. */
export const BADGE_COUNTERS_KEY = 'olva-prime-native-sale/benefits-views-counters';

/** Under which it keeps where the sale was opened: in browsers the payment page takes the app's place. */
export const SOURCE_KEY = 'olva-prime-native-sale/source';

/** The first fragment of the link by which the payment page leads back. */
export const SALE_LINK = 'olva_prime_sale';

type SaleParams = {readonly source?: SaleSource | undefined};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [OLVA_PRIME_NATIVE_SALE]: SaleParams;
    readonly [OLVA_PRIME_NATIVE_SALE_V2]: SaleParams;
    /** Which of the offer's partners it tells of. */
    readonly [OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL]: {readonly partner: string};
  }
}
