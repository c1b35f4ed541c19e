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
  ['opens nothing for a single filter', {deliveryFilter: 'all'}, {here: address}, /^\[\]$/],
  [
    'opens the main screen for a single filter if it isn’t open yet',
    {deliveryFilter: 'all'},
    {here: address, pages: 'x'},
    /StoreScreen/,
  ],
  [
    'opens the pickup stores',
    {deliveryFilter: 'pickup'},
    {here: address},
    /"open StoreScreen".*PickupStoreScreen/,
  ],
  ['opens the pharmacies', both, {here: address}, /PHARMACIES_SCREEN.*"source":"home_page"/],
  [
    'keeps the source if the link is on a shelf',
    {...both, source: 'from_shelf'},
    {here: address},
    /"source":"from_shelf"/,
  ],
  [
    'opens the products first for such types of stores',
    both,
    {here: address, productCentric: ['pharmacy']},
    /PRODUCT_CENTRIC_JOB_SCREEN/,
  ],
  [
    'opens the restaurants',
    {...both, storeFilter: 'readyFood'},
    {here: address},
    /StoreScreen.*RESTAURANTS_LIST/,
  ],
  [
    'opens other types of stores',
    {...both, storeFilter: 'zoo'},
    {here: address},
    /STORE_FILTERED_SCREEN_CONFIG.*"zoo"/,
  ],
  ['keeps the open main screen', {...both, storeFilter: 'zoo'}, {here: address}, /"key":"open StoreScreen"/],
  [
    'uses the address of the link if there is no other',
    {...both, shipAddress: address},
    {},
    /PHARMACIES_SCREEN/,
  ],
  ['opens the map if no address is known', both, {}, /MapScreen.*"labelCode":"all"/],
  [
    'opens the map if the link requires an address',
    {isAddressExist: false},
    {here: address},
    /MapScreen.*"labelCode":"all"/,
  ],
])('%s', (_, link, given, expected) => {
  expect(open(link, given)).toMatch(expected);
});
