import type {Env} from '@lmco/core-runtime';
import {convertDtoToProduct, makeProductDTO, type ProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import {publicCustomInputApi} from './api';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {closeModal, onAddButtonPress, setQuantity, updateCart} from './messages';
import {
  getAddButtonText,
  getCount,
  getPlaceholder,
  getRemainingText,
  getSanitizedNumber,
  getTypedUnit,
  getValue,
  parseQuantity,
} from './quantity';
import {init, update} from './update';

const make = (known: Partial<ProductDTO>) => convertDtoToProduct(makeProductDTO(known));
const weighed = (gramsPerUnit: number, known: Partial<ProductDTO> = {}) =>
  make({priceType: 'per_kilo', gramsPerUnit, price: 100, unitPrice: 100_000 / gramsPerUnit, ...known});

const tomatoes = weighed(500);
const apples = weighed(1200);
const milk = make({price: 100, maxPerOrder: 8, bmplValues: {'5': 80}});
const eggs = make({priceType: 'per_pack', price: 89.9, unitPrice: 89.9});

it.each([
  ['grams of a product in packs of 500 g', tomatoes, '1500', 3, '1500 г', '', 'Добавить 1,5 кг за 300 ₽'],
  ['kilograms if there is a comma', tomatoes, '1,5', 3, '1,5 кг', '', 'Добавить 1,5 кг за 300 ₽'],
  ['rounded down to whole packs', tomatoes, '1200', 2, '1200 г', 'Добавим 1 кг', 'Добавить 1 кг за 200 ₽'],
  [
    'rounded up from half a pack',
    tomatoes,
    '1250',
    3,
    '1250 г',
    'Добавим 1,5 кг',
    'Добавить 1,5 кг за 300 ₽',
  ],
  ['at least one pack', tomatoes, '100', 1, '100 г', 'Добавим 500 г', 'Добавить 500 г за 100 ₽'],
  ['exact to the gram', weighed(125), '250', 2, '250 г', '', 'Добавить 250 г за 200 ₽'],
  ['kilograms of a product in large packs', apples, '3,6', 3, '3,6 кг', '', 'Добавить 3,6 кг за 300 ₽'],
  ['cheaper from five packs', milk, '5', 5, '5 шт', '', 'Добавить 5 шт за 400 ₽'],
  ['limited to what an order can contain', milk, '9', 8, '9 шт', 'Осталось 8 шт', 'Добавить 8 шт за 640 ₽'],
  ['zero', tomatoes, '0', 0, '0 г', '', 'Закрыть'],
  ['packs', eggs, '2', 2, '2 уп', '', 'Добавить 2 уп за 180 ₽'],
  ['no fractions of a piece', milk, '1,5', 1, '1,5 шт', '', 'Добавить 1 шт за 100 ₽'],
  ['kilograms if the cart shows "1,5 кг"', tomatoes, '2', 4, '2 кг', '', 'Добавить 2 кг за 400 ₽', 3],
  ['grams although the cart shows "1,5 кг"', tomatoes, '2000', 4, '2000 г', '', 'Добавить 2 кг за 400 ₽', 3],
  [
    'grams if the number is too large for kilograms',
    tomatoes,
    '150',
    1,
    '150 г',
    'Добавим 500 г',
    'Добавить 500 г за 100 ₽',
    3,
  ],
])('reads a typed amount: %s', (_, product, typed, packs, shown, note, button, inCart = 0) => {
  const entered = parseQuantity(product, typed, inCart);
  expect(getValue(product, getCount(product, entered))).toBe(packs);
  expect(`${typed} ${getTypedUnit(product, typed, inCart)}`).toBe(shown);
  expect(getRemainingText(product, entered, true)).toBe(note);
  expect(getAddButtonText(product, entered, entered === 0, true).replaceAll('\u00a0', ' ')).toBe(button);
});

it.each([
  [tomatoes, 3, '1500 г'],
  [apples, 3, '3,6 кг'],
  [milk, 12, '12 шт'],
])('shows the quantity in the cart as it would be typed', (product, packs, shown) => {
  expect(getPlaceholder(product, packs)).toBe(shown);
});

it.each([
  ['1.5', '1,5'],
  ['007', '7'],
  [',5', '0,5'],
  ['1,2,3456', '1,234'],
  ['1 500 г', '1500'],
  ['-', ''],
])('keeps only the number of "%s"', (typed, kept) => {
  expect(getSanitizedNumber(typed)).toBe(kept);
});

const env = {
  id: 'input',
  flags: {product: tomatoes, showProductInfo: false, analyticParams: {source: 'category', index: 2}},
  state: {get: () => undefined},
} as unknown as Env<Flags>;

const walk = (...messages: readonly Msg[]) => {
  let [state] = init(env);
  const effects: string[] = [];
  for (const message of messages) {
    const [next, done] = update(message, state, env);
    state = next;
    effects.push(JSON.stringify(done));
  }
  return {state, effects};
};
const BACK = 'smodule-navigation/effects/back';
const backsIn = (effects: readonly string[]) => effects.join().split(BACK).length - 1;

it('closes first, and then changes the cart once, however often the button is pressed', () => {
  const press = onAddButtonPress();
  const {effects} = walk(setQuantity('1500'), press, press, updateCart(), press, closeModal());
  expect(effects.join().split('UPDATE_CART').length - 1).toBe(1);
  expect(backsIn(effects)).toBe(1);
  const done = effects[3]!;
  expect(done).toContain('"packs":3');
  expect(done.indexOf(BACK)).toBeLessThan(done.indexOf('"packs":3'));
  expect(done).toContain('"quantityStep":500,"unit":"g","buttonQuantity":1500,"userInputQuantity":1500');
  expect(done).toContain('"position":3');
});

it.each([[[]], [[setQuantity('0')]], [[setQuantity('abc')]]])('only closes if there is no amount', typed => {
  const {effects} = walk(...typed, onAddButtonPress(), onAddButtonPress(), closeModal());
  expect(backsIn(effects)).toBe(1);
  expect(effects.join()).not.toContain('UPDATE_CART');
});

const portions = (...items: readonly (readonly [string, boolean])[]) => [
  {
    id: 'portion',
    title: '',
    minItems: 1,
    maxItems: 1,
    items: items.map(([sku, selected]) => ({sku, name: sku, selected})),
  },
];

it.each([
  ['a product', [], 'ProductCustomInputModal'],
  ['a cart line', portions(['large', true]), 'ProductCustomInputModal'],
  ['a dish in a menu, which counts all its variants', portions(['usual', true], ['large', false]), 'DETAILS'],
])('opens the right screen to change the amount of %s', (_, options, screen) => {
  const product = make({vertical: 'restaurant', options});
  expect(
    JSON.stringify(publicCustomInputApi.spawn({product, showProductInfo: false, analyticParams: {}})),
  ).toContain(screen);
});
