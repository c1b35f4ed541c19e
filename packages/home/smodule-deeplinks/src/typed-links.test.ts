/*
 * Feeds whole URLs to parseDeepLink and compares the typed result, one row for each path. A row
 * holds the path, the expected type and the expected parameters; a null type means that the link
 * isn't a typed one. The shared objects at the top hold the parameters that several rows have in
 * common.
 */
import {expect, it} from 'vitest';
import {parseDeepLink} from './typed-links';

const restaurants = {labelUuids: [], source: 'link', sourceForAnalytics: undefined};
/**
 * The expected result of a plain order link without query values. Rows override single fields of
 * it.
 */
const order = {
  orderNumber: 'R1',
  shipmentNumber: 'H2',
  installmentPlanState: undefined,
  olvaBnplState: undefined,
  didAutocompleteOrder: undefined,
};
/**
 * Has every required promo parameter except the colour, so the row that uses it alone expects
 * null. The keys are in snake case, but the parsed ones are in camel case, and the encoded name is
 * read as "Сыр".
 */
const promo = 'category_ids=1,2&mobile_img=i&name=%D0%A1%D1%8B%D1%80&source=s';

// Some rows guard less obvious rules. The lower-case "r1" isn't a valid order number for actions,
// so "add_items" is ignored and a plain order opens. An empty installmentPlanState counts as
// absent. "constructor" is a name that every object inherits, and must not be taken for a kind.
it.each<[string, string | null, object?]>([
  [
    'retailer_selection/restaurants?label_uuids=a,b&source=push',
    'restaurants',
    {...restaurants, labelUuids: ['a', 'b'], source: 'push'},
  ],
  ['restaurants', 'restaurants', restaurants],
  [
    'retailer_selection/all/pharmacy?retailerId=7',
    'retailer_selection',
    {deliveryFilter: 'all', storeFilter: 'pharmacy', retailerId: '7'},
  ],
  ['retailer_selection', 'retailer_selection', {}],
  [
    `multisearch_promo?slug=x&color=#FF8800&${promo}`,
    'multisearch_promo',
    {slug: 'x', sourceScreen: undefined},
  ],
  [
    `multisearch_promo?color=#FF8800&${promo}`,
    'multisearch_promo',
    {
      categoryIds: [1, 2],
      color: '#FF8800',
      mobileImg: 'i',
      name: 'Сыр',
      source: 's',
      sourceScreen: undefined,
      variant: undefined,
    },
  ],
  [`multisearch_promo?${promo}`, null],
  ['retailer/5/product/9?isFeedback=true', 'product', {retailerId: '5', productId: '9', isFeedback: true}],
  ['retailer/5', null],
  [
    'order/R100/shipment/H200/add_items?source=push',
    'additional_order',
    {orderNumber: 'R100', shipmentNumber: 'H200'},
  ],
  ['order/R1/shipment/R1-301/add_items', 'additional_order', {orderNumber: 'R1', shipmentNumber: 'R1-301'}],
  ['order/R100/shipment/H200/change_delivery_time', null],
  ['order/R1/shipment/R1-301/change_delivery_time', null],
  ['order/r1/shipment/H2/add_items', 'order', {...order, orderNumber: 'r1'}],
  ['order/R1/shipment/H2?installmentPlanState=', 'order', order],
  [
    'order/R1/shipment/H2?installmentPlanState=approved&didAutocompleteOrder=false',
    'order',
    {...order, installmentPlanState: 'approved', didAutocompleteOrder: false},
  ],
  ['order', null],
  [
    'checkout/R1/shipment/H2?olvaBnplState=approved',
    'checkout',
    {orderNumber: 'R1', shipmentNumber: 'H2', isDolyameApproved: true},
  ],
  [
    'checkout/R1/shipment/H2?olvaBnplState=not_approved',
    'checkout',
    {orderNumber: 'R1', shipmentNumber: 'H2', isDolyameApproved: false},
  ],
  ['restaurant_products/123', null],
  [
    'restaurant_products/123?retailerId=4&analyticsSource=ad',
    'restaurant_products',
    {retailerId: '4', retailerSku: '123', analyticsSource: 'ad'},
  ],
  [
    'yours_promocodes/from_benefits_shelf?isFromGame=false',
    'yours_promocodes',
    {fromBenefitsShelf: true, isFromGame: true},
  ],
  ['profile', 'profile', {}],
  ['profile/bnpl', null],
  ['constructor', null],
])('reads %s as %s', (path, type, params) => {
  // For a null type the && yields null itself, so the row expects null and not an object. toEqual
  // treats a key set to undefined like a missing one.
  expect(parseDeepLink(`lumeco://${path}`)).toEqual(type && {type, params});
});
