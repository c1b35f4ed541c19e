import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {getIsAgeConfirmed, isAlcohol, isPrescriptionDrug} from '@lmco/smodule-adult';
import {EProductDefaultAlgorithm, EProductSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {selectIsOlvaPrimeSubscriptionActiveFromEnv} from '@lmco/smodule-olva-prime-info';
import {EProductLabel, mapPriceTypeToPricer} from '@lmco/smodule-products';
import {ordersEventsCreator} from '@lmco/utils-orders';
import type {SelectableRepeatFlags} from '../ids';
import type {ProductRow} from './rows';
import {listActive, listProducts, listSelected} from './rows';
import type {ListState} from './state';

const track = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

const orders = ordersEventsCreator(track);

const getEventData = ({data: {store, orderNumber, shipmentNumber}}: ListState) => ({
  retailerId: Number(store.retailer.id) || 0,
  orderNumber,
  shipmentNumber,
});

export const trackPressed = ({analyticsParams, shipmentNumber}: SelectableRepeatFlags): Effects =>
  track('Repeat Order Button Pressed', {
    orderNumber: analyticsParams.orderNumber ?? '',
    orderState: analyticsParams.orderState ?? '',
    shipmentState: analyticsParams.shipmentState ?? '',
    shipmentId: shipmentNumber,
    source: analyticsParams.source,
  });

export const trackViewed = (state: ListState): Effects => {
  const active = listActive(state.data).length;
  return track('Repeat Order Modal Viewed', {
    ...getEventData(state),
    buttonIsAvailable: listSelected(state.data).length > 0,
    availableProductsCount: active,
    disabledProductsCount: listProducts(state.data).length - active,
    source: state.analyticsParams.source,
  });
};

type SelectType = 'product' | 'counter' | 'select_all';

export const trackChecked = (
  state: ListState,
  {product}: ProductRow,
  isChecked: boolean,
  selectType: SelectType,
): Effects =>
  track('Repeat Order Product Checkbox Selected', {
    ...getEventData(state),
    productSku: product.sku,
    actionType: isChecked ? 'add' : 'remove',
    selectType,
  });

export const trackCountChanged = (
  state: ListState,
  {product}: ProductRow,
  actionType: 'more' | 'less',
): Effects =>
  track('Repeat Order Product Count Changed', {...getEventData(state), productSku: product.sku, actionType});

export const trackRequestSent = (state: ListState): Effects =>
  track('Repeat Order Products Add Request Sent', {
    ...getEventData(state),
    productsCount: listSelected(state.data).length,
  });

export const trackAlertShown = (state: ListState, textMessage: string): Effects =>
  track('Cart Alert Repeat Order Shown', {retailerId: getEventData(state).retailerId, textMessage});

export const trackAdded = ({data, analyticsParams}: ListState): Effects =>
  orders.orderRepeatClicked({
    orderDeliveryMethod: data.shippingMethodKind ?? '',
    orderNumber: data.orderNumber,
    shipmentId: data.shipmentNumber,
    source: analyticsParams.source,
    retailerVertical: data.store.retailer.vertical,
    shipmentState: analyticsParams.shipmentState ?? '',
    orderState: analyticsParams.orderState ?? '',
  });

export const trackProductRendered = (
  {data}: ListState,
  {key, product}: ProductRow,
  env: Pick<Env, 'state'>,
): Effects => {
  const place = data.sortedListItems.findIndex(row => row.type === 'product' && row.key === key);
  if (place < 0) return none();
  const ageConfirmed = getIsAgeConfirmed(env);
  const isAlcoholic = product.requirements.some(isAlcohol);
  return track('Product Rendered', {
    productSku: product.sku,
    price: product.price,
    defaultPrice: product.originalPrice,
    hasImage: product.images.length > 0,
    isDiscount: product.discount > 0,
    isStock: product.active,
    isAlcohol: isAlcoholic,
    isPrescription: product.requirements.some(isPrescriptionDrug),
    algorithm: EProductDefaultAlgorithm.DEFAULT,
    isPromo: product.labels.includes(EProductLabel.PROMO),
    pricer: mapPriceTypeToPricer(product.priceType),
    ageConfirmed,
    hasOlvaPrimeBadge: false,
    isPlacehold: isAlcoholic && !ageConfirmed,
    position: place + 1,
    source: EProductSource.RepeatOrderScreen,
    storeId: product.storeId,
    isPrimeUser: selectIsOlvaPrimeSubscriptionActiveFromEnv(env),
    isReviewed: false,
  });
};
