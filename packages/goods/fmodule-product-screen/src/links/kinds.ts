/** "product_promocode/12/345/SALE": a product of a store, with a promo code for it. */
export const PRODUCT_PROMOCODE_DEEPLINK = 'product_promocode';
/**
 * "retailer/7/product/345": a product of a retailer. Without a product, the link opens the retailer and isn't
 * handled here.
 */
export const PRODUCT_DEEPLINK = 'retailer';
export const PRODUCT_PATH = 'product';
