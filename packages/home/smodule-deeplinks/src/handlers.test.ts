import {beforeEach, describe, expect, it, vi} from 'vitest';
import {createTypedLinkHandler} from './handlers';
import type {LinkServices} from './services';
import {parseDeepLink} from './typed-links';

let log: unknown[];
beforeEach(() => {
  log = [];
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

const shipAddress = {city: 'Тверь', street: 'Мира', building: '1', lat: 1, lon: 2};
const customer = {isAuthorized: true, hasAddress: true};
/** Opens the link again. */
const postAuthorizationInvoker = {moduleId: 'root', resultMsg: 'signedIn', extra: {}} as never;

type Situation = Partial<typeof customer> & Partial<LinkServices>;

/** Other features in a given situation. What they are asked to do is added to `log`. */
const servicesIn = ({isAuthorized = true, hasAddress = true, ...changed}: Situation): LinkServices => ({
  isUserAuthorized: () => isAuthorized,
  isAddressExist: () => hasAddress,
  getLastShipAddress: () => (hasAddress ? shipAddress : undefined),
  getCurrentStoreId: () => 5,
  getUserInfo: () => ({attachedServices: []}),
  syncCurrentOrder: async () => {},
  getIsValidOrder: async () => true,
  handle404: (_error, text) => log.push(text),
  checkInitialDeepLink: () => false,
  notificationHandler: text => log.push(text),
  translate: key => key.split('.').at(-1)!,
  checkDolyameInstallmentAutoCompletion: () => {},
  getStoreFilters: async filters => filters,
  findStoreLabel: async name => name,
  fetchOrderWidgets: async () => [{orderNumber: 'R1'}],
  navigateToAdditionalStack: ({additionalOrder}) => log.push(`add to ${additionalOrder.orderNumber}`),
  openRestaurant: request => log.push(request),
  postAuthorizationInvoker,
  dispatch: (type, params) => {
    log.push([type, params]);
  },
  ...changed,
});

const open = (link: string, situation: Situation = {}) =>
  createTypedLinkHandler(servicesIn(situation)).handleDeeplink({result: parseDeepLink(`lumeco://${link}`)!});

const MAP = ['map', undefined];
const fail = async () => {
  throw new Error('offline');
};

describe('a typed link', () => {
  const orderParams = {
    orderId: 'R1',
    shipmentId: '',
    shipmentNumber: 'H2',
    installmentPlanState: undefined,
    didAutocompleteOrder: undefined,
  };
  const approved = {...orderParams, installmentPlanState: 'approved'};
  it.each<[string, string, Situation, unknown[]]>([
    [
      'an order of the customer',
      'order/R1/shipment/H2?installmentPlanState=approved',
      {},
      ['installmentPlanApproved', ['order', approved]],
    ],
    [
      'an order of another customer',
      'order/R1/shipment/H2',
      {getIsValidOrder: async () => false},
      ['orderNotFound'],
    ],
    ['a failed request', 'order/R1/shipment/H2', {getIsValidOrder: fail}, ['orderNotFound']],
    ['a guest', 'order/R1', {isAuthorized: false}, ['orderNotFound']],
    ['a guest without an address', 'order/R1', {isAuthorized: false, hasAddress: false}, [MAP]],
    [
      'a guest whose link has started the app',
      'order/R1',
      {isAuthorized: false, checkInitialDeepLink: () => true},
      [],
    ],
    ['adding products', 'order/R1/shipment/H2/add_items', {}, ['add to R1']],
    ['adding products to a completed order', 'order/R3/shipment/H2/add_items', {}, []],
    [
      'adding products as a guest',
      'order/R1/shipment/H2/add_items',
      {isAuthorized: false},
      [['AUTH', {isUserAuthorized: false, postAuthorizationInvoker}]],
    ],
  ])('to an order opens it, or explains why not: %s', async (_case, link, situation, expected) => {
    expect(await open(link, situation)).toBeNull();
    expect(log).toEqual(expected);
  });

  const choice = (filters: object) => ['retailer_selection', {isAddressExist: true, ...filters}];
  it.each<[string, string, Situation, unknown[]]>([
    ['no address', 'retailer_selection/all', {hasAddress: false}, ['specifyAddress', MAP]],
    ['no filters', 'retailer_selection?retailerId=7', {}, [choice({retailerId: '7'})]],
    [
      'pickup, whose filters aren’t checked',
      'retailer_selection/pickup/zoo',
      {getStoreFilters: fail},
      [choice({deliveryFilter: 'pickup', storeFilter: 'zoo'})],
    ],
    [
      'no store for either filter',
      'retailer_selection/all/zoo',
      {getStoreFilters: async () => undefined},
      ['notAvailableCategory', choice({})],
    ],
    [
      'stores for only one filter',
      'retailer_selection/all/zoo',
      {getStoreFilters: async () => 'all'},
      ['notAvailableCategory', choice({deliveryFilter: 'all'})],
    ],
    ['only a category', 'retailer_selection/zoo', {}, [choice({deliveryFilter: 'all', storeFilter: 'zoo'})]],
    [
      'only a category without stores, which shows no message',
      'retailer_selection/zoo',
      {getStoreFilters: async () => 'all'},
      [choice({deliveryFilter: 'zoo'})],
    ],
    ['a failed request', 'retailer_selection/all/zoo', {getStoreFilters: fail}, ['somethingWentWrong']],
  ])(
    'to a list of stores opens it with the filters that exist here: %s',
    async (_case, link, situation, expected) => {
      await open(link, situation);
      expect(log).toEqual(expected);
    },
  );

  const guest = {isUserAuthorized: false};
  const user = {isUserAuthorized: true};
  const signIn = {...guest, postAuthorizationInvoker};
  const customerInStore = {shipAddress, storeId: 5};
  const codes = {fromBenefitsShelf: false, isFromGame: false, postAuthorizationInvoker};
  it.each<[string, Situation, unknown[]]>([
    ['multi_search?search=%D1%81%D1%8B%D1%80', {}, [['MULTI_SEARCH', {search: 'сыр', ...customerInStore}]]],
    [
      'multisearch_promo?slug=x',
      {},
      [['PROMO_MULTI_SEARCH', {slug: 'x', sourceScreen: undefined, ...customerInStore}]],
    ],
    ['cart', {isAuthorized: false}, [['cart', guest]]],
    ['cart', {hasAddress: false}, [MAP]],
    ['referral', {}, [['referral', user]]],
    ['referral', {isAuthorized: false}, ['referralMessage', ['profile', guest]]],
    ['referral/from_benefits_shelf', {isAuthorized: false}, [['AUTH', {...signIn, fromBenefitsShelf: true}]]],
    ['profile', {isAuthorized: false}, [['profile', guest]]],
    ['profile', {hasAddress: false}, [MAP]],
    ['olva_prime', {isAuthorized: false}, [['AUTH', signIn]]],
    ['yours_promocodes', {isAuthorized: false}, [['yours_promocodes', {isAuth: false, ...codes}]]],
    ['olva_prime', {}, [['profile', user]]],
    ['olva_prime', {getUserInfo: () => ({attachedServices: ['olvabank']})}, [['OLVA_PRIME', undefined]]],
    ['olva_prime', {getUserInfo: () => undefined}, [['OLVA_PRIME', undefined]]],
    ['shipments', {}, [['SHIPMENTS', null]]],
    ['shipments', {isAuthorized: false}, [['SHIPMENTS', null]]],
    ['shipments', {isAuthorized: false, hasAddress: false}, [MAP]],
    ['history_notifications', {hasAddress: false}, []],
    ['checkout/R1', {}, []],
  ])('with the path %s checks what it requires in the situation %o', async (link, situation, expected) => {
    await open(link, situation);
    expect(log).toEqual(expected);
  });
});
