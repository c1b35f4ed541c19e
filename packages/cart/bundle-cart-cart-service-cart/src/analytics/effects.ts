import type {DeletionParams, ListedItem} from '@lmco/cart-service';
import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {ECartSource} from '@lmco/smodule-analytics';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {CheckoutButtonClicked} from '@lmco/smodule-cart-auth-coordinator';
import {cartEventCreator, ECartType} from '@lmco/smodule-cart-auth-coordinator';
import {productEvents} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';

type EventData = Readonly<Record<string, unknown>>;

const track = (eventName: string, eventData: EventData): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

const getCartType = (items: readonly ListedItem[]): ECartType => {
  const count = items.filter(({product}) => product.alcohol).length;
  if (count === 0) return ECartType.Default;
  return count === items.length ? ECartType.Alcohol : ECartType.Mix;
};

type Place = {readonly storeId: number; readonly retailerId: number};

export const analyticEffects = {
  // The same events as everywhere else where products are added to the cart or removed.
  productAdded: productEvents.added,
  productRemoved: productEvents.removed,
  productBeforeAdded: productEvents.requestSent,
  addToCartError: productEvents.refused,

  productReturned: ({sku}: Product): Effects => track('Cart Product Return', {productSku: sku}),

  cartViewed: (source: ECartSource | undefined, cartsCount: number): Effects =>
    track('Cart Viewed', {source, cartsCount}),

  cartRetailerViewed: (place: Place, items: readonly ListedItem[]): Effects =>
    track('Cart Retailer Viewed', {
      ...place,
      productsCount: items.length,
      hasUnavailableProducts: items.some(({active}) => !active),
    }),

  clusterDeleted: (params: DeletionParams): Effects =>
    params.ok ? track('Cart Retailer Cleared', params.payload) : none(),

  checkoutButtonClicked: (items: readonly ListedItem[], place: Place): Effects =>
    cartEventCreator((name, data: CheckoutButtonClicked) => track(name, data)).checkoutButtonClicked({
      cartType: getCartType(items),
      ...place,
    }),
};
