import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {answerType} from '@lmco/core-runtime';
import * as currentOrder from '@lmco/smodule-current-order';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it, vi} from 'vitest';
import type {ShelvesFlags} from './ids';
import {type Msg, msgs} from './messages';
import type {State} from './state';
import {init, update} from './update';

vi.mock('@lmco/smodule-current-order', {spy: true});

const product = convertDtoToProduct(makeProductDTO({storeId: 601}));
const shelf = {id: 'vitamins', title: 'Витамины', store: {id: 601, name: 'Мята'}, products: [product]};
const env = {
  id: 'shelves',
  flags: {shelves: [shelf], selectPharmacy: {moduleId: 'screen', resultMsg: answerType('SELECT')}},
  state: {get: () => undefined},
} as unknown as Env<ShelvesFlags>;

const applyMessage = (start: State, message: Msg) => {
  const [state, effects] = update(message, start, env);
  return {state, effects: JSON.stringify(effects)};
};
const start = init(env)[0];
const press = {product, shelf, index: 0};

it('passes the pharmacy of a shelf to the screen, and reports the shelf once', () => {
  const all = applyMessage(start, msgs.VIEW_ALL_PRODUCTS_PRESSED(shelf));
  expect(all.effects).toMatch(/SELECT.*"id":601/);
  const seen = applyMessage(start, msgs.SHELF_RENDERED({shelf, index: 0}));
  expect(seen.effects).toContain('Product Shelf Viewed');
  expect(applyMessage(seen.state, msgs.SHELF_RENDERED({shelf, index: 0})).effects).toBe('[]');
});

it.each([
  ['a pickup order in another store', false, 7, true],
  ['a pickup order in this store', false, 601, false],
  ['a separate cart for each store', true, 7, false],
])('asks only if a pickup order would become a delivery: %s', (_, hasCarts, storeId, asks) => {
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(hasCarts);
  const order = {shippingMethodKind: 'pickup', shipments: [{storeId}]};
  vi.mocked(currentOrder.getCurrentOrderFromEnv).mockReturnValue(order as never);
  const {effects} = applyMessage(start, msgs.ADD_ONE_PRODUCT_PRESSED(press));
  expect(effects.includes('Добавить товар?')).toBe(asks);
  expect(effects.includes('changePacks')).toBe(!asks);
  expect(applyMessage(start, msgs.ADD_CONFIRMED(press)).effects).toContain('changePacks');
});
