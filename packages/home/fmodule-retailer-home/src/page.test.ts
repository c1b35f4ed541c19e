import type {Store} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import {findStore, getPage} from './page';
import type {Shop, State} from './state';
import {makeShop} from './state';

const makeState = (type: State['type'], shop: Partial<Shop> = {}) =>
  ({type, data: {shop: {...makeShop(), ...shop}}}) as State;

const none = makeState('NO_STORE');
const grocery = {vertical: 'grocery'} as Store;
const restaurant = {vertical: 'restaurant'} as Store;
const flat = {catalogType: 'flat', departments: []} as const;

const noUnopenedStore = {
  isChoosingStore: false,
  hasUnopenedLink: false,
  willSearchStore: false,
  leadsToCategory: false,
  isUnavailableAtAddress: false,
};
const withUnopenedLink = {...noUnopenedStore, hasUnopenedLink: true};

it.each([
  ['WITHOUT_STORE', 'no store has been chosen', none, undefined, noUnopenedStore],
  [
    'COMING',
    'a pressed store is being selected',
    none,
    undefined,
    {...noUnopenedStore, isChoosingStore: true},
  ],
  ['COMING', 'a link has just been opened', none, undefined, {...withUnopenedLink, willSearchStore: true}],
  [
    'COMING',
    'the customer retries',
    none,
    undefined,
    {...withUnopenedLink, isChoosingStore: true, isUnavailableAtAddress: true},
  ],
  ['COMING', 'a restaurant is about to open on its own screen', none, restaurant, noUnopenedStore],
  ['NOT_OPENED', "the store of a link couldn't be found", none, undefined, withUnopenedLink],
  [
    'UNSERVED',
    "the store of a link doesn't deliver to the address",
    none,
    undefined,
    {...withUnopenedLink, willSearchStore: true, isUnavailableAtAddress: true},
  ],
  [
    'TREE',
    'the products are loading',
    makeState('CATALOG_TYPE_SELECTION', {catalogType: 'flat'}),
    grocery,
    noUnopenedStore,
  ],
  [
    'TREE',
    'another store is being selected while this one is visible',
    makeState('READY'),
    grocery,
    {...withUnopenedLink, isChoosingStore: true},
  ],
  ['FLAT', 'the store has a flat catalogue', makeState('READY', flat), grocery, noUnopenedStore],
  [
    'CATEGORY',
    'a link leads to a category',
    makeState('READY'),
    grocery,
    {...noUnopenedStore, leadsToCategory: true},
  ],
  [
    'TREE',
    'a link leads to a category, but the catalogue has failed to load',
    makeState('FAILED'),
    grocery,
    {...noUnopenedStore, leadsToCategory: true},
  ],
  [
    'NOT_HERE',
    "the retailer doesn't deliver to the new address",
    makeState('NOT_HERE', flat),
    grocery,
    noUnopenedStore,
  ],
  ['WITHOUT_STORE', 'the chosen store has been reset', makeState('READY', flat), undefined, noUnopenedStore],
] as const)('shows the page %s when %s', (page, _, state, store, coming) => {
  expect(getPage(state, store, coming)).toBe(page);
});

it('shows only the retailer of the link that opened it', () => {
  const chosen = {retailerId: '3'} as Store;
  expect(findStore(chosen, {retailer: '3', isOpenedByLink: true})).toBe(chosen);
  expect(findStore(chosen, {retailer: '2', isOpenedByLink: true})).toBeUndefined();
  // The customer has chosen another retailer since.
  expect(findStore(chosen, {retailer: '2'})).toBe(chosen);
});
