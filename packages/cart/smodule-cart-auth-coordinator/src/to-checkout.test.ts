// @vitest-environment node
import '../../cart-service/src/test-device';
import {CartService} from '@lmco/cart-service';
import {
  BaseModule,
  none,
  pair,
  provideEnv,
  regEffect,
  regEnvFields,
  regModuleDefinition,
  stateProvider,
} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {convertDtoToProduct} from '@lmco/smodule-products';
import {spawnUserInfoModule, moduleDefinition as userInfo} from '@lmco/smodule-user-info';
import {afterAll, beforeAll, beforeEach, expect, it, vi} from 'vitest';
import {productAnswerOf} from '../../../../service/world/products';
import {createShelves} from '../../../../service/world/shelves';
import {storesFor} from '../../../../service/world/stores';
import {houseAt} from '../../../../service/world/town';
import {type Customer, startCustomer} from '../../cart-service/src/test-customer';
import '../../smodule-current-order/register';
import '../../../shops/smodule-delivery-terms/register';
import '../../../payment/smodule-payments/register';
import '../register';
import {cartAuthCoordinatorPublicApi, selectAwaitedOrder} from './api';
import type {ProceedResult} from './state';

const {point, city, street, number: building} = houseAt('улица Баумана, 36');
const storeId = storesFor(point)[0]!.id;
const offer = createShelves()
  .offers(storeId)
  .find(({goods, limit, left}) => !goods.restriction && !limit && !goods.options.length && left > 20);
const milk = convertDtoToProduct(productAnswerOf(offer!, {service: '', now: 0}));

class CartScreen extends BaseModule {
  /** Presses the button for the store's products, and waits until it can be pressed again. */
  press(): Promise<ProceedResult> {
    const resultMsg = this.getCb<ProceedResult>('proceed');
    const clusterIds = CartService.getCart()!.clusters.map(({id}) => id);
    const invoker = {moduleId: this.id, resultMsg};
    return this.execCb(resultMsg, cartAuthCoordinatorPublicApi.proceedCart({clusterIds, invoker}));
  }
}

const opened: string[] = [];
/** The open screens from bottom to top, for tests that are about them. */
let pages: readonly {readonly name: string}[] = [];
let customer: Customer;
beforeAll(async () => {
  regModuleDefinition(userInfo);
  regEffect('@smodule-user-info/setClickstreamUserInfo', () => {});
  regEffect('smodule-navigation/effects/navigate', ({data: {name}}: {data: {name: string}}) => {
    opened.push(name);
    if (pages.length > 0) pages = [...pages, {name}];
  });
  regEffect('smodule-navigation/effects/back', ({data: {from}}: {data: {from: readonly string[]}}) => {
    pages = pages.filter(({name}) => !from.includes(name));
  });
  customer = await startCustomer();
});
beforeEach(async () => {
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
  vi.spyOn(publicFeatureFlagsApi, 'getMultipleFeatureStates').mockImplementation(
    flags =>
      pair(Object.fromEntries(Object.keys(flags).map(name => [name, {enabled: true}])), none()) as never,
  );
  opened.length = 0;
  pages = [];
  await customer.reset();
  await CartService.moveTo({...point, city, street, building});
});
afterAll(() => customer.service.close());

it('opens the checkout from the cart, once the store accepts the order', async () => {
  CartService.setPacks(milk, 1);
  await vi.waitFor(() => expect(CartService.getCart()?.clusters).toHaveLength(1));
  const screen = new CartScreen();
  expect([await screen.press(), opened]).toEqual([{isCheckoutOpened: false}, ['AuthorizationStack']]);

  await customer.signIn();
  spawnUserInfoModule();
  await vi.waitFor(() => expect(CartService.isCartBusy()).toBe(false));
  expect(await screen.press()).toEqual({isCheckoutOpened: false});
  expect(customer.notices).toEqual([expect.stringContaining('Добавьте товары ещё на')]);

  CartService.setPacks(milk, 20);
  expect(await screen.press()).toEqual({isCheckoutOpened: true});
  expect(opened).toEqual(['AuthorizationStack', 'CheckoutStack']);
  const order = getCurrentOrderFromEnv(provideEnv('test', undefined));
  expect(order?.shipments).toMatchObject([{storeId, checkout: true, lineItems: [{packs: 20}]}]);

  // If the payment methods don't load, the checkout opens all the same.
  await customer.control.hang('GET /orders/*/payment_tools');
  expect(await screen.press()).toEqual({isCheckoutOpened: true});

  // Products that were ordered on another device aren't an error: the cart tells the customer about them.
  const noticeCount = customer.notices.length;
  await customer.control.fail('POST /carts/*/checkout', 422);
  expect(await screen.press()).toEqual({isCheckoutOpened: false, hasTooFewGoods: true});
  expect(customer.notices).toHaveLength(noticeCount);

  await customer.control.unreachable('POST /carts/*/checkout');
  expect(await screen.press()).toEqual({isCheckoutOpened: false});
  expect(customer.notices.at(-1)).toContain('Что-то пошло не');
});

it('opens the checkout screen with the press, and keeps it open only if its order is created', async () => {
  regEnvFields({
    get currentRoute() {
      const name = pages.at(-1)?.name;
      return {name: name === 'CheckoutStack' ? 'FastCheckoutScreen' : name} as never;
    },
    get navigationRootState() {
      return {routes: pages} as never;
    },
  });
  await customer.signIn();
  spawnUserInfoModule();
  CartService.setPacks(milk, 20);
  const screen = new CartScreen();
  await vi.waitFor(() => expect(CartService.isCartBusy()).toBe(false));
  await screen.press();
  const press = async () => {
    pages = [{name: 'CartScreen'}];
    const pressed = screen.press();
    await vi.waitFor(() => expect(selectAwaitedOrder(stateProvider)).toBe('awaited'), {interval: 1});
    await vi.waitFor(() => expect(pages).toHaveLength(2), {interval: 1});
    return {pressed};
  };
  const names = () => pages.map(({name}) => name);
  const order = 'POST /carts/*/checkout';
  await customer.control.delayRequest(order, 200);
  expect(await (await press()).pressed).toEqual({isCheckoutOpened: true});
  expect([selectAwaitedOrder(stateProvider), names()]).toEqual(['made', ['CartScreen', 'CheckoutStack']]);

  // A customer who has gone back isn't sent there again.
  const {pressed} = await press();
  pages = [{name: 'CartScreen'}];
  expect([await pressed, names()]).toEqual([{isCheckoutOpened: false}, ['CartScreen']]);

  // On a busy phone, the order exists before the screen has opened.
  await customer.control.clearFaults();
  const {setTimeout: wait} = globalThis;
  const timers = vi.spyOn(globalThis, 'setTimeout');
  timers.mockImplementation(((act: () => void, ms = 0) => wait(act, ms || 1500)) as never);
  pages = [{name: 'CartScreen'}];
  expect(await screen.press()).toEqual({isCheckoutOpened: true});
  timers.mockRestore();
  expect(names()).toEqual(['CartScreen', 'CheckoutStack']);

  await customer.control.fail(order, 422);
  expect(await (await press()).pressed).toMatchObject({isCheckoutOpened: false});
  expect([selectAwaitedOrder(stateProvider), names()]).toEqual([undefined, ['CartScreen']]);
});
