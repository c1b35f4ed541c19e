import type {Env} from '@lmco/core-runtime';
import {none, pair} from '@lmco/core-runtime';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import type {StoreDTO} from '@lmco/smodule-stores';
import {beforeEach, expect, it, vi} from 'vitest';
import {getChips} from './chips';
import type {PharmaciesFlags} from './ids';
import {type Msg, msgs} from './messages';
import type {State} from './state';
import {init, update} from './update';

const shippingAddress = {city: 'Кленовск', street: 'улица Мира', building: '1', lat: 1, lon: 2};
const env = {
  id: 'pharmacies',
  currentTime: 1000,
  flags: {shippingAddress, analyticsParams: {source: 'home_page'}},
  state: {get: () => undefined},
} as unknown as Env<PharmaciesFlags>;

let areFiltersOn: boolean;
beforeEach(() => {
  areFiltersOn = false;
  vi.spyOn(publicFeatureFlagsApi, 'getIsFeatureFlagEnabled').mockImplementation(flag =>
    pair(flag === FeatureFlags.VERTICALS_PHARMACY_LIST_QUICK_FILTERS && areFiltersOn, none()),
  );
  vi.spyOn(publicFeatureFlagsApi, 'getFeatureState').mockReturnValue(pair({enabled: false}, none()) as never);
});

const store = (id: number, defaultShippingMethod = 'by_courier'): StoreDTO => ({
  id,
  retailer: {id, name: `Аптека ${id}`, slug: `${id}`, available: true},
  vertical: 'pharm',
  nextDelivery: null,
  defaultShippingMethod,
});
const stores = (...found: readonly StoreDTO[]) =>
  msgs.RECEIVE_STORES(makeAnswer({stores: [...found]} as never));

const applyMessages = (start: State | undefined, ...messages: readonly Msg[]) => {
  let [state, effects] = start ? [start, [] as unknown] : init(env);
  for (const message of messages) [state, effects] = update(message, state, env);
  return {state, effects: JSON.stringify(effects)};
};

it('requests filters only if the feature is on, and filters by delivery method otherwise', () => {
  const withoutFilters = applyMessages(undefined);
  expect(withoutFilters.effects).not.toContain('store-filters');
  expect(withoutFilters.effects).toContain('per_page=200');
  const labels = getChips(withoutFilters.state.data).map(
    ({props}) => 'text' in props && props.accessibilityText,
  );
  expect(labels).toEqual(['Фильтр Все', 'Фильтр Доставка', 'Фильтр Самовывоз']);

  areFiltersOn = true;
  const filtered = applyMessages(undefined);
  expect(filtered.effects.indexOf('store-filters')).toBeLessThan(filtered.effects.indexOf('per_page=200'));
  expect(getChips(filtered.state.data).every(({type}) => type === 'skeleton')).toBe(true);
  const failed = applyMessages(filtered.state, msgs.RECEIVE_FILTERS(makeErrorAnswer(500))).state;
  expect(getChips(failed.data)).toHaveLength(3);
});

it('applies a filter at once, and a reset shows all pharmacies again', () => {
  const shown = applyMessages(undefined, stores(store(1), store(2, 'pickup'))).state;
  const selectPickup = msgs.SELECT_FILTER_BY_DELIVERY_TYPE_PRESSED({selectedFilterByDeliveryType: 'pickup'});
  const pickupState = applyMessages(shown, selectPickup);
  expect(pickupState.state.type).toBe('Loading');
  expect(pickupState.effects).toContain('shipping_method=pickup');
  expect(applyMessages(pickupState.state, selectPickup).effects).toBe('[]');
  const selectNearby = msgs.CHANGE_FILTER_STATE({filter: 'distance', value: '500', enabling: true});
  expect(applyMessages(pickupState.state, selectNearby).effects).toContain('distance=500');
  const reset = applyMessages(pickupState.state, selectNearby, msgs.RESET_FILTERS());
  expect(reset.effects).toContain('shipping_method=courier_and_pickup');
  expect(reset.effects).not.toContain('distance');
});

it('opens a pharmacy once, with the delivery method that it offers', () => {
  const shown = applyMessages(undefined, stores(store(1), store(2, 'pickup'))).state;
  const chosen = applyMessages(shown, msgs.SELECT_PHARMACY_PRESSED({id: 2}));
  expect(chosen.effects).toContain('"shippingMethod":"pickup"');
  expect(applyMessages(shown, msgs.SELECT_PHARMACY_PRESSED({id: 1})).effects).not.toContain(
    '"shippingMethod":"pickup"',
  );
  const again = msgs.SELECT_PHARMACY_PRESSED({id: 1});
  expect(applyMessages(chosen.state, again).effects).toBe('[]');
  const free = applyMessages(chosen.state, msgs.PHARMACY_SELECTED({ok: false, error: undefined})).state;
  expect(applyMessages(free, again).effects).not.toBe('[]');
});

it('keeps the old list if a refresh fails, and retries a failed first load when the network is back', () => {
  const shown = applyMessages(undefined, stores(store(1))).state;
  const afterFailedRefresh = applyMessages(
    shown,
    msgs.ON_REFRESH(),
    msgs.RECEIVE_STORES(makeErrorAnswer(0)),
  ).state;
  expect([
    afterFailedRefresh.type,
    afterFailedRefresh.data.stores.length,
    afterFailedRefresh.data.isRefreshing,
  ]).toEqual(['Ready', 1, false]);
  const failed = applyMessages(undefined, msgs.RECEIVE_STORES(makeErrorAnswer(0))).state;
  expect(failed.type).toBe('Failed');
  const onlineAgain = msgs.INTERNET_CHANGED({isInternetReachable: true} as never);
  expect(applyMessages(failed, onlineAgain).state.type).toBe('Loading');
  expect(applyMessages(shown, onlineAgain).effects).toBe('[]');
});

it('reports each pharmacy once', () => {
  const seen = msgs.VIEWABLE_ITEMS_CHANGED({id: 1, index: 0});
  const first = applyMessages(undefined, stores(store(1)), seen);
  expect(first.effects).toContain('TRACK_SHOP_RENDERED');
  expect(applyMessages(first.state, seen).effects).toBe('[]');
});
