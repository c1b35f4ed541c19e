/*
 * Checks the retailer list in two ways: by calling its updaters and view helpers directly, and by
 * running messages through update and looking at the resulting state and effects. Effects are
 * compared as text, where '[]' stands for none. Answers from the server are built by hand and
 * passed in as messages, so each case decides when a load succeeds or fails.
 */
import type {Env} from '@lmco/core-runtime';
import {runMessagesWith} from '@lmco/core-runtime/testing';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import {cityChangeStarted, msgs, retailerSelected, selectStore, startLoading} from './messages';
import type {NearestRetailer} from './server';
import type {ListItem, RetailerGroup, State} from './state';
import {currentStoreUpdater, initialUpdater, loadedUpdater} from './state';
import {update} from './update';
import {keyExtractor} from './views/constants';
import {chooseRetailer, describeGroup} from './views/describe-group';

const retailer = (id: number, extra: Partial<NearestRetailer> = {}): NearestRetailer => ({
  id,
  name: `Магазин ${id}`,
  storesCount: 3,
  distance: 350,
  ...extra,
});

/**
 * Already loading, so startLoading only notes that a report is due and sends no request of its
 * own; the cases then supply the answer.
 */
const initial = initialUpdater({
  flags: {isPickupMapInsteadShelfEnabled: false, withLabels: true},
  selectedPickupCity: {id: '-1', name: 'Магазины рядом'},
  isLoading: true,
  isSelecting: false,
  viewedCount: 0,
});

/**
 * State lookups through this env give undefined. The last case relies on this to have no shipping
 * address.
 */
const env = {id: 'list', flags: {}, state: {get: () => undefined}} as unknown as Env<Flags>;
const walk = runMessagesWith(update, env);
const loaded = (retailers: readonly NearestRetailer[]) =>
  msgs.retailersLoaded(makeAnswer({retailers: [...retailers]}));
/**
 * Ads have no retailerId, so the check skips them. With duplicates, the first match is returned.
 */
const groupOf = (state: State, id: number) =>
  state.data.retailerGroups.find(
    (item): item is RetailerGroup => 'retailerId' in item && item.retailerId === id,
  )!;

it('reports the start of the selection once, when the retailers are loaded', () => {
  const opened = walk(initial, startLoading()).state;
  const shown = walk(opened, loaded([retailer(1), retailer(2)]));
  expect([shown.state.type, shown.state.data.retailerGroups.length]).toEqual(['Ready', 2]);
  expect(shown.effects).toContain('Retailer Selection Started');
  // The first answer has cleared shouldEmitSelectionStarted, so another one in the same visit
  // reports nothing.
  expect(walk(shown.state, loaded([retailer(1)])).effects).toBe('[]');
});

it('adds ads between the retailers, but none to an empty list', () => {
  const typesOf = ({data}: State) => data.retailerGroups.map(({type}) => (type === 'Ads' ? 'ads' : 'shop'));
  const shops = Array.from({length: 10}, (_, i) => retailer(i + 1));
  const shown = walk(initial, startLoading(), loaded(shops));
  expect(shown.effects).toContain('BANNERS_MAIN');
  const withAds = walk(shown.state, msgs.adsSpawned({ok: true, instanceId: 'ads-1', extra: undefined})).state;
  // Index 8 means that eight of the ten shops stay above the ads.
  expect(typesOf(withAds).indexOf('ads')).toBe(8);
  const elsewhere = walk(withAds, startLoading(), loaded(shops.slice(0, 2)));
  // With two shops, index 8 is past the end, and splice then appends the ads as the third item.
  expect(typesOf(elsewhere.state)).toEqual(['shop', 'shop', 'ads']);
  // The state still holds the id 'ads-1', so the second visit reuses that instance.
  expect(elsewhere.effects).not.toContain('BANNERS_MAIN');
  expect(typesOf(walk(withAds, loaded([])).state)).toEqual([]);
});

it('keeps its data if the next request fails', () => {
  const shown = walk(initial, loaded([retailer(1)])).state;
  const lost = walk(shown, msgs.retailersLoaded(makeErrorAnswer(0))).state;
  expect(lost).toEqual({type: 'Error', data: shown.data});
});

it('marks the retailer of the current pickup store, and none if there is no such store', () => {
  const ads: ListItem = {type: 'Ads', instanceId: 'ads-1'};
  // Retailer 2 is listed twice on purpose: both of its cards must be marked.
  const ready = loadedUpdater(initial, {retailers: [retailer(1), retailer(2), retailer(2)]});
  const withAds = {...ready, data: {...ready.data, retailerGroups: [ads, ...ready.data.retailerGroups]}};
  // The current store has its retailer id as a string while the list has numbers, so this also
  // covers the conversion before comparing.
  const current = {storeId: 201, retailerId: '2', address: 'улица Ленина, 5'};
  const marked = currentStoreUpdater(withAds, current);
  const marksOf = ({data}: State) => data.retailerGroups.map(({storeInfo}) => storeInfo?.isCurrent);
  expect(marksOf(marked)).toEqual([false, false, true, true]);
  expect(marked.data.retailerGroups.map(keyExtractor)).toEqual(['ads-1', '1', '2', '2']);
  expect(describeGroup(groupOf(marked, 2))).toBe('улица Ленина, 5');
  const cleared = currentStoreUpdater(marked, undefined);
  expect(marksOf(cleared)).toEqual([false, false, false, false]);
  // The group goes back to its nearest store, and retailer 2 came without one, so the id 201 must
  // not linger.
  expect(groupOf(cleared, 2).storeInfo.storeId).toBeUndefined();
});

const place = {id: 7, location: {fullAddress: 'улица Мира, 1'}};
it.each([
  [retailer(1), '3 магазина •\u00a0от\u00a0350\u00a0м', 'choose'],
  [retailer(1, {storesCount: 1, store: place}), 'улица Мира, 1 •\u00a0350\u00a0м', 7],
  [retailer(1, {storesCount: 0, distance: null}), 'Нет магазинов', 'choose'],
])(
  'case %#: selects the only store of a retailer, or lets the customer choose among several',
  (known, text, expected) => {
    const group = groupOf(loadedUpdater(initial, {retailers: [known]}), 1);
    expect(describeGroup(group)).toBe(text);
    const chosen: unknown[] = [];
    // Both handlers write to one array, so the result shows which of them ran, that it ran once,
    // and with which store id.
    chooseRetailer(group, {onPress: id => chosen.push(id), onRetailerSelected: () => chosen.push('choose')});
    expect(chosen).toEqual([expected]);
  },
);

it('selects no store without an address, and opens the list of cities', () => {
  const ready = loadedUpdater(initial, {retailers: [retailer(1)]});
  expect(walk(ready, selectStore({storeId: 7})).effects).toBe('[]');
  // Without an address, even the analytics event is held back, not just the navigation.
  expect(walk(ready, retailerSelected(groupOf(ready, 1))).effects).toBe('[]');
  expect(walk(ready, cityChangeStarted()).effects).toContain('PICKUP_CITY_SELECT_MODAL');
});
