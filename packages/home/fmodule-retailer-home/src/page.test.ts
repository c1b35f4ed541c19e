import type {Store} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import {findStore, getPage} from './page';
import type {Shop, State} from './state';
import {makeShop} from './state';

const stateOf = (type: State['type'], shop: Partial<Shop> = {}) =>
  ({type, data: {shop: {...makeShop(), ...shop}}}) as State;

const none = stateOf('NO_STORE');
const grocery = {vertical: 'grocery'} as Store;
const restaurant = {vertical: 'restaurant'} as Store;
const flat = {catalogType: 'flat', departments: []} as const;

const nothing = {
  isChoosingStore: false,
  isNamedByLink: false,
  willSearchStore: false,
  isLeadingOn: false,
  isUnavailableAtAddress: false,
};
const named = {...nothing, isNamedByLink: true};

it.each([
  ['WITHOUT_STORE', 'nobody has chosen one', none, undefined, nothing],
  ['COMING', 'a pressed shop is being chosen', none, undefined, {...nothing, isChoosingStore: true}],
  ['COMING', 'a link has just been opened', none, undefined, {...named, willSearchStore: true}],
  [
    'COMING',
    'another try begins',
    none,
    undefined,
    {...named, isChoosingStore: true, isUnavailableAtAddress: true},
  ],
  ['COMING', 'a restaurant is about to get its own page', none, restaurant, nothing],
  ['NOT_OPENED', "the shop of a link couldn't be found", none, undefined, named],
  [
    'UNSERVED',
    "it doesn't come here",
    none,
    undefined,
    {...named, willSearchStore: true, isUnavailableAtAddress: true},
  ],
  [
    'TREE',
    'the goods are on their way',
    stateOf('CATALOG_TYPE_SELECTION', {catalogType: 'flat'}),
    grocery,
    nothing,
  ],
  [
    'TREE',
    'another shop is being chosen over this one',
    stateOf('READY'),
    grocery,
    {...named, isChoosingStore: true},
  ],
  ['FLAT', 'all goods stand on one page', stateOf('READY', flat), grocery, nothing],
  ['CATEGORY', 'a link leads on to one', stateOf('READY'), grocery, {...nothing, isLeadingOn: true}],
  [
    'TREE',
    'it leads on to goods that could not be had',
    stateOf('FAILED'),
    grocery,
    {...nothing, isLeadingOn: true},
  ],
  ['NOT_HERE', 'the order has left the shop behind', stateOf('NOT_HERE', flat), grocery, nothing],
  ['WITHOUT_STORE', 'the shop has been taken away', stateOf('READY', flat), undefined, nothing],
] as const)('%s: %s', (page, _, state, store, coming) => {
  expect(getPage(state, store, coming)).toBe(page);
});

it('shows only the retailer of the link that opened it', () => {
  const chosen = {retailerId: '3'} as Store;
  expect(findStore(chosen, {retailer: '3', isOpenedByLink: true})).toBe(chosen);
  expect(findStore(chosen, {retailer: '2', isOpenedByLink: true})).toBeUndefined();
  // The customer has chosen another retailer since.
  expect(findStore(chosen, {retailer: '2'})).toBe(chosen);
});
