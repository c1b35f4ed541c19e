import {expect, it, vi} from 'vitest';
import {retailerSelectionDeepLinkNavigator} from './retailer-selection';

const address = {city: 'Кленовск', street: 'улица Баумана', building: '36', lat: 56.5, lon: 44.9};

const open = (
  link: object,
  given: {here?: typeof address | null; productCentric?: readonly string[]; pages?: string} = {},
) => {
  const {pages = 'StoreScreen HomeTabs'} = given;
  const getRootState = () => ({routes: pages.split(' ').map(name => ({name, key: `open ${name}`}))});
  const navigation = {reset: vi.fn(), navigate: vi.fn(), getRootState: getRootState as never};
  retailerSelectionDeepLinkNavigator(
    navigation,
    undefined,
    () => given.here ?? null,
    given.productCentric,
  )({isAddressExist: true, ...link});
  return JSON.stringify([...navigation.reset.mock.calls, ...navigation.navigate.mock.calls]);
};

const both = {deliveryFilter: 'all', storeFilter: 'pharmacy'};

it.each([
  ['one filter alone leads nowhere', {deliveryFilter: 'all'}, {here: address}, /^\[\]$/],
  ['unless nothing is open yet', {deliveryFilter: 'all'}, {here: address, pages: 'x'}, /StoreScreen/],
  [
    'shops to collect from',
    {deliveryFilter: 'pickup'},
    {here: address},
    /"open StoreScreen".*PickupStoreScreen/,
  ],
  ['pharmacies', both, {here: address}, /PHARMACIES_SCREEN.*"source":"home_page"/],
  ['from a shelf', {...both, source: 'from_shelf'}, {here: address}, /"source":"from_shelf"/],
  ['goods first', both, {here: address, productCentric: ['pharmacy']}, /PRODUCT_CENTRIC_JOB_SCREEN/],
  ['restaurants', {...both, storeFilter: 'readyFood'}, {here: address}, /StoreScreen.*RESTAURANTS_LIST/],
  ['other stores', {...both, storeFilter: 'zoo'}, {here: address}, /STORE_FILTERED_SCREEN_CONFIG.*"zoo"/],
  ['and the main page stays', {...both, storeFilter: 'zoo'}, {here: address}, /"key":"open StoreScreen"/],
  ['the address of the link', {...both, shipAddress: address}, {}, /PHARMACIES_SCREEN/],
  ['no address known', both, {}, /MapScreen.*"labelCode":"all"/],
  ['no address at all', {isAddressExist: false}, {here: address}, /MapScreen.*"labelCode":"all"/],
])('%s', (_, link, given, expected) => {
  expect(open(link, given)).toMatch(expected);
});
