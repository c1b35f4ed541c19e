import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {instanceModuleId as chosenStoreId} from '@lmco/smodule-chosen-store';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {shelvesInstanceId} from '@lmco/smodule-shelves';
import {beforeEach, expect, it, vi} from 'vitest';
import type {PickupAlertFlags} from './ids';
import {accept, closeModal, type Msg, msgs} from './messages';
import {init, update} from './update';

const address = {city: 'Кленовск', street: 'улица Мира', building: '1', lat: 1, lon: 2};
const prescriptionDrug = convertDtoToProduct(makeProductDTO({id: 7, name: 'pills', retailerId: 6}));
const pharmacy = {code: 'pharmacy', uuid: 'pharmacy-shelf', title: 'Аптеки'};

beforeEach(() => {
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
  vi.spyOn(CartService, 'getCurrentAddress').mockReturnValue(address as never);
});

type World = {readonly shelves?: readonly object[]; readonly flags?: Partial<PickupAlertFlags>};

const runMessages = (world: World, ...messages: readonly Msg[]) => {
  const store = {id: '601', serverId: 601, retailerId: '6', cityId: 3};
  const states: Readonly<Record<string, unknown>> = {
    [chosenStoreId]: {chosenStore: store, lastChosenStores: {601: store}},
    [shelvesInstanceId]: {shelves: world.shelves ?? [pharmacy]},
  };
  const env = {
    id: 'alert',
    flags: {analyticsParams: {sourcePickup: 'favourite'}, ...world.flags},
    state: {get: (id: string) => states[id]},
  } as unknown as Env<PickupAlertFlags>;
  let [state, effects] = init(env);
  for (const message of messages) [state, effects] = update(message, state, env);
  return {type: state.type, effects: JSON.stringify(effects)};
};

const stores = (...found: readonly unknown[]) => msgs.RECEIVE_STORES(makeAnswer({stores: [...found]}));
const retailers = (...names: readonly string[]) =>
  msgs.RECEIVE_RETAILERS(makeAnswer({retailers: names.map((name, id) => ({id, name}))}));

it('leads to the pickup places of the pharmacy itself, and passes on the drug', () => {
  const world = {flags: {productToAdd: prescriptionDrug, adsCollectionAnalyticsParams: {banner: 1}}};
  expect(runMessages(world).effects).toContain('retailer_id=6');
  const acceptedEarly = runMessages(world, accept);
  expect([acceptedEarly.type, acceptedEarly.effects]).toEqual(['LoadingStores', '[]']);
  const {type, effects} = runMessages(world, stores({id: 1}), accept);
  expect(type).toBe('StoresExists');
  const order = [
    'effects/back',
    'Pickup Popup Completed',
    'Ads Collection Modal Clicked',
    'PICKUP_STORES_MODAL',
  ];
  expect(order.map(part => effects.indexOf(part))).toEqual(
    order.map(part => effects.indexOf(part)).toSorted((one, other) => one - other),
  );
  expect(effects).toContain('"source":"favourite"');
  expect(effects).toContain('"productId":"7"');
  expect(runMessages(world, closeModal).effects).toContain('Ads Collection Modal Closed');
});

it('looks for other pharmacies if this one only delivers', () => {
  expect(runMessages({}, stores()).effects).toContain('pharmacy-shelf');
  const others = runMessages({}, stores(), retailers('Ёж и пилюля'), accept);
  expect(others.type).toBe('RetailersExists');
  expect(others.effects).toContain('PickupFilteredStores');
  const withoutPharmacies = runMessages({}, stores(), retailers(), accept);
  expect(withoutPharmacies.type).toBe('NoStores');
  expect(withoutPharmacies.effects).not.toContain('effects/navigate');
});

it('uses the pharmacy that sells the drug, not the one that is open', () => {
  const productToAdd = convertDtoToProduct(makeProductDTO({id: 8, retailerId: 18}));
  expect(runMessages({flags: {productToAdd}}).effects).toContain('retailer_id=18');
});

it.each([
  ['the connection is lost', {}, [msgs.RECEIVE_STORES(makeErrorAnswer(0))]],
  ['the second request fails', {}, [stores(), msgs.RECEIVE_RETAILERS(makeErrorAnswer(500))]],
  ['there is no category of pharmacies', {shelves: []}, [stores()]],
])('shows an error and closes the alert: %s', (_, world, messages) => {
  const {effects} = runMessages(world, ...messages);
  expect(effects).toContain('Что-то сломалось');
  expect(effects).toContain('effects/back');
});
