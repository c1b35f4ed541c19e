/*
 * Plays messages through the real `update` and checks the resulting state and the effects, which
 * are compared as text. Each test that needs a list starts from `init(env)`, then answers the
 * request that `init` made, using the key kept in the state. Answers can thus be delivered late,
 * in either order or as failures without any network. The last test leaves the list aside and
 * calls the deep link handler directly.
 */
import type {Env} from '@lmco/core-runtime';
import {runMessagesWith} from '@lmco/core-runtime/testing';
import * as chosen from '@lmco/smodule-chosen-store';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {makeProductDTO} from '@lmco/smodule-products';
import {DEEPLINK_EVENT_TYPE, parseDeepLink} from '@lmco/smodule-root';
import {beforeEach, expect, it, vi} from 'vitest';
import {deeplinkHandler} from './deeplink';
import type {ProductSelectionFlags} from './ids';
import {adsProductSelectionMsgs as msgs} from './messages';
import type {ProductsAnswer} from './server';
import type {ProductSelectionState as State} from './state';
import {init, update} from './update';

/**
 * One disabled flag is shared by all three features. With `three` off, the list is laid out two in
 * a row, which the chunk lengths in the first test rely on.
 */
const off = {enabled: false};
beforeEach(() => {
  vi.spyOn(publicFeatureFlagsApi, 'getMultipleFeatureStates').mockReturnValue([
    {bmpl: off, olva: off, three: off} as never,
    [],
  ]);
  // The fake `env` holds no address, so the lookup is replaced. Store 5 is set in the flags, so
  // `withLocation` returns the state as it is and the missing coordinates don't matter.
  vi.spyOn(chosen, 'getLastShipAddressFromEnv').mockReturnValue({} as never);
});

/**
 * `storeId: 5` comes from the flags, so it takes precedence over a chosen store.
 * `analyticsParams.source` is the value expected later in the tracked view.
 */
const env = {
  id: 'selection',
  flags: {productSelectionId: 'tea', storeId: 5, analyticsParams: {source: 'main'}},
  state: {get: () => undefined, has: () => false},
} as unknown as Env<ProductSelectionFlags>;

/**
 * Takes a state and any number of messages, applies them in order, and returns the last state
 * together with the effects as searchable text.
 */
const walk = runMessagesWith(update, env);

/**
 * Two calls differ only in which option is `active`, so a comparison that looked at the keys alone
 * would miss a change of the chosen sort.
 */
const sortedBy = (chosenKey: string) =>
  (['popularity', 'price_asc'] as const).map(key => ({
    key,
    name: key,
    order: 'asc' as const,
    active: key === chosenKey,
  }));

/**
 * `productsOffset` is where the next page begins, not where this one did: the first page says 24
 * and the second 48. Both are below the total of 60, so there is more to load after each.
 */
const page = (ids: readonly number[], productsOffset: number, sort = sortedBy('popularity')) =>
  ({
    entities: ids.map(id => makeProductDTO({id, storeId: 5})),
    promoBadges: [],
    meta: {productsOffset, limit: 24, productsTotalCount: 60},
    sort,
    facets: [],
  }) as unknown as ProductsAnswer;

/**
 * The answer carries the key of the state it is made from. Passing an older state here is how a
 * late answer is imitated.
 */
const receive = ({requestKey}: State, answer: ProductsAnswer) =>
  msgs.receiveProducts(makeAnswer(answer, requestKey));
/**
 * Has a promo code, so the tracked view is expected to say `hasCoupon: true`.
 */
const metadata = msgs.recieveMetadata(makeAnswer({data: {title: 'Чай', promocode: 'TEA'}}));

it('loads pages one after another, and ignores a late page of the previous sort order', () => {
  const [initialState, effects] = init(env);
  expect(JSON.stringify(effects)).toContain(
    'product_selection_id=tea&store_id=5&sort=popularity&products_offset=0',
  );
  // Three products make rows of 2 and 1. After the second page adds one more, the rows must be 2
  // and 2, so the rows are filled up across the page boundary.
  const first = walk(initialState, receive(initialState, page([1, 2, 3], 24))).state;
  const more = walk(first, msgs.loadMore());
  expect(more.effects).toContain('products_offset=24');
  // This page has no sort options, and the ones from the first page must survive it.
  const second = walk(more.state, receive(more.state, page([4], 48, []))).state;
  expect(getProductsData(second)?.chunks.map(({length}) => length)).toEqual([2, 2]);
  expect(second.sort).toEqual(sortedBy('popularity'));

  // Starts from `more.state`, where the second page is still pending, so the new sort order
  // overtakes a running request.
  const sorted = walk(more.state, msgs.onSortChange({sortValue: 'price_asc'}));
  expect(sorted.effects).toContain('sort=price_asc&products_offset=0');
  // `toBe` checks for the same object: a late answer must not even produce a copy of the state.
  expect(walk(sorted.state, receive(more.state, page([4], 48))).state).toBe(sorted.state);
  // The same sort options as before, with another one chosen.
  const cheap = walk(sorted.state, receive(sorted.state, page([3], 24, sortedBy('price_asc')))).state;
  expect(cheap.sort).toEqual(sortedBy('price_asc'));
});

it.each([
  ['products first', true],
  ['header first', false],
])('tracks the view once, when everything has loaded: %s', (_, isGoodsFirst) => {
  // The view message comes first in both cases, before anything has loaded, so by itself it must
  // not track anything.
  const [initialState] = init(env);
  const goods = receive(initialState, page([1], 24));
  const afterFirstMessage = walk(
    initialState,
    msgs.productSelectionViewed(),
    isGoodsFirst ? goods : metadata,
  );
  expect(afterFirstMessage.effects).not.toContain('Ads Collection Viewed');
  const afterBoth = walk(afterFirstMessage.state, isGoodsFirst ? metadata : goods);
  expect(afterBoth.effects).toContain('Ads Collection Viewed');
  expect(afterBoth.effects).toContain('"source":"main"');
  expect(afterBoth.effects).toContain('"hasCoupon":true');
  // Once tracked, `isOnScreen` is true and a further view message adds nothing.
  expect(walk(afterBoth.state, msgs.productSelectionViewed()).effects).not.toContain('Viewed');
});

it('shows the products even if the header fails to load', () => {
  const [initialState] = init(env);
  // The header fails before the products arrive; its `ERROR` state must not keep them from being
  // stored.
  const {state} = walk(
    initialState,
    msgs.recieveMetadata(makeErrorAnswer(500)),
    receive(initialState, page([1], 24)),
  );
  expect([state.headerState.type, getProductsData(state)?.entities.length]).toEqual(['ERROR', 1]);
});

it('adds products to the order that the customer came from, otherwise to the cart', () => {
  const [initialState] = init(env);
  const {state} = walk(initialState, receive(initialState, page([1], 24)));
  const additionalOrderParams = {currentOrderNumber: 'R1', id: 7, number: 'H1'};
  // Calls `update` directly, since only the effects of one press matter. The id is the string '1'
  // although the DTO was made with the number 1, because loaded products are looked up by a string
  // id.
  const press = (flags: ProductSelectionFlags) =>
    JSON.stringify(update(msgs.onPlusPress({productId: '1'}), state, {...env, flags})[1]);
  expect(press({...env.flags, additionalOrderParams})).toContain('"shipmentNumber":"H1"');
  expect(press({...env.flags, additionalOrderParams})).not.toContain('changePacks');
  expect(press(env.flags)).toContain('changePacks');
});

it('takes the store from the link, otherwise from the module that opened it', () => {
  // `extra` stands for what the opening module passes along with the link. The effects are turned
  // into text so that the flags can be found in them.
  const open = (link: string, extra?: object) => {
    const data = {isInitial: false, deeplink: parseDeepLink(`lumeco://${link}`)!, extra};
    return JSON.stringify(deeplinkHandler.wakeUp(env, {type: DEEPLINK_EVENT_TYPE, data}));
  };
  // The link says store 12 and the extra data says 3; the link wins.
  expect(open('product_selection/tea?store_id=12&retailer_id=7', {storeId: 3})).toContain(
    '"productSelectionId":"tea","storeId":12,"retailerId":"7"',
  );
  expect(open('product_selection/tea', {storeId: 3, source: 'main'})).toContain('"storeId":3');
  // A store that isn't a number becomes 0 when there is no extra data to fall back on.
  expect(open('product_selection/tea?store_id=x')).toContain('"storeId":0');
  // Without a selection id, the handler gives the same result as for a link that isn't about
  // selections.
  expect(open('product_selection')).toBe(open('retailer/1'));
});
