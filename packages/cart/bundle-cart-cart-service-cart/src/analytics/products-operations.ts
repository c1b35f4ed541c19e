import type {Product} from '@lmco/smodule-products';

type Tracker = {readonly trackEvent: (name: string, data: Readonly<Record<string, unknown>>) => void};

/** For code outside of an `update`. Each function returns another one that records the event. */
export const createProductsOperationsAnalytics = ({trackEvent}: Tracker) => ({
  trackReturnButtonPressed: (productSku: string) => () => trackEvent('Cart Product Return', {productSku}),

  trackProductRemoved:
    (source: string, product: Product, lineItemUuid: string | undefined, finalQuantity: number) => () => {
      const {sku, active, discountPercent, stockDiscountProductCount, stockDiscountProductLeft} = product;
      trackEvent('Product Removed', {
        source,
        productSku: sku,
        isAvailable: active,
        lineItemUuid,
        isDiscount: discountPercent > 0,
        finalQuantity,
        sourceType: 'listing',
        ...(stockDiscountProductCount ? {cntStockForDiscount: stockDiscountProductLeft} : {}),
      });
    },
});
