import {CartService} from '@lmco/cart-service';
import type {Effects, Env} from '@lmco/core-runtime';
import {isSingleEffect} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {makeProductDTO} from '@lmco/smodule-products';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Flags} from '../screen/ids';
import type {Msg} from '../screen/messages';
import {msgs} from '../screen/messages';
import type {Configuration, State} from '../screen/state';
import {makeLoadingState, StateType} from '../screen/state';
import {update} from '../screen/update';

const env = {
  id: 'page',
  flags: {params: {productId: 1}},
  state: {get: () => undefined, has: () => false},
  navigationRootState: {routes: []},
} as unknown as Env<Flags>;

const home = {city: 'Кленовск', street: 'улица Баумана', building: '36', lat: 55.7, lon: 37.6};
let address: typeof home | null;
beforeEach(() => {
  address = home;
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
  vi.spyOn(CartService, 'getCurrentAddress').mockImplementation(() => address as never);
});

const flatten = (effects: Effects): readonly string[] =>
  Array.isArray(effects)
    ? effects.flatMap(flatten)
    : isSingleEffect(effects)
      ? [JSON.stringify(effects)]
      : [];

const walk = (start: State, ...messages: readonly Msg[]) => {
  let [state, effects]: readonly [State, Effects] = [start, []];
  const sent: string[] = [];
  for (const message of messages) {
    [state, effects] = update(message, state, env);
    sent.push(...flatten(effects));
  }
  if (state.type !== StateType.LOADED) throw new Error('The product has not been loaded');
  const {alternativePrices, isAlternativePricesLoading} = state.data;
  return {
    state,
    shops: alternativePrices.map(({product}) => product.storeId),
    isWaiting: isAlternativePricesLoading,
    asks: (path: string) => sent.some(effect => effect.includes(path)),
  };
};

const loading = makeLoadingState({
  subscribers: [],
  isAlternativePricesEnabled: true,
  isCartServiceEnabled: true,
} as unknown as Configuration);
const load = (fields: Parameters<typeof makeProductDTO>[0] = {}) => {
  const product = makeProductDTO({id: 1, ...fields});
  const {state} = walk(loading, msgs.productReceived(makeAnswer({product, promoBadges: []})));
  return walk(state, msgs.productRendered({extra: state.data.product}));
};

const offers = (isAlternativePricesModal: boolean, ...storeIds: readonly number[]) =>
  msgs.RECEIVE_ALTERNATIVE_PRICES(
    makeAnswer(
      {
        alternatives: storeIds.map(storeId => ({
          product: makeProductDTO({id: storeId, storeId}),
          retailer: {name: 'Телега', logoUri: '', backgroundColor: ''},
        })),
      },
      {isAlternativePricesModal},
    ),
  );

it('requests offers of other stores, except for prescription drugs and pickup orders', () => {
  expect(load().asks('alternative_prices')).toBe(true);
  const requirements = [{title: '', type: 'prescription_drugs'}] as never;
  expect(load({requirements, prescriptionDrug: true}).asks('alternative_prices')).toBe(false);
  vi.spyOn(CartService, 'getCurrentShippingMethodKind').mockReturnValue('PICKUP');
  expect(load().asks('alternative_prices')).toBe(false);
});

it('never replaces the full list of offers with the few of the product screen', () => {
  const page = walk(load().state, offers(false, 201));
  expect(page.shops).toEqual([201]);
  const sheet = walk(
    page.state,
    msgs.openAlternativePricesPressed(),
    offers(true, 201, 301),
    offers(false, 201),
  );
  expect(sheet).toMatchObject({shops: [201, 301], isWaiting: false});
});

it('leaves out the store whose product the screen shows', () => {
  const own = load({storeId: 301}).state;
  expect(walk(own, msgs.openAlternativePricesPressed(), offers(true, 301, 501)).shops).toEqual([501]);
});

it("stops loading after a failure, and doesn't start without an address", () => {
  const failed = walk(
    load().state,
    msgs.openAlternativePricesPressed(),
    msgs.RECEIVE_ALTERNATIVE_PRICES(makeErrorAnswer(500, {}, {isAlternativePricesModal: true})),
  );
  expect(failed.isWaiting).toBe(false);
  address = null;
  expect(walk(load().state, msgs.openAlternativePricesPressed()).isWaiting).toBe(false);
});
