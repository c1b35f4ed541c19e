import type {Effects, Env} from '@lmco/core-runtime';
import {isSingleEffect} from '@lmco/core-runtime';
import {makeBuyProductPressed, makeCloseModalPressed} from '@lmco/fmodule-product-screen';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import {init, update} from './update';

type Plain = {readonly type: string; readonly data?: {readonly msg?: {readonly data?: unknown}}};
const flatten = (effects: Effects): readonly Plain[] =>
  Array.isArray(effects) ? effects.flatMap(flatten) : isSingleEffect(effects) ? [effects as Plain] : [];

const product = convertDtoToProduct(makeProductDTO({id: 7, price: 4000}));
const env = {flags: {paymentSchedule: [], product}} as unknown as Env<Flags>;

it.each([
  ['buys one pack and closes, however often the button is pressed', makeBuyProductPressed(), 1],
  ['closes without buying', makeCloseModalPressed(), 0],
])('%s', (_, press, bought) => {
  let [state] = init(env);
  const effects = [press, press, makeCloseModalPressed()].flatMap(message => {
    const [next, todo] = update(message, state, env);
    state = next;
    return flatten(todo);
  });
  const added = effects.map(({data}) => data?.msg?.data).filter(data => data && Object.hasOwn(data, 'packs'));
  expect(added).toHaveLength(bought);
  if (bought) {
    expect(added[0]).toMatchObject({
      product: {id: '7'},
      packs: 'one-more',
      added: {source: 'bnpl_banner', sourceType: 'product_card'},
      requestSent: {source: 'bnpl_banner', productId: '7'},
    });
  }
  // The bottom sheet closes first, so that this can't close a dialog opened by the cart.
  expect(effects.map(({type}) => type.split('/').at(-1)).filter(type => type === 'back')).toHaveLength(1);
  expect(effects[0]?.type).toMatch(/back$/);
});
