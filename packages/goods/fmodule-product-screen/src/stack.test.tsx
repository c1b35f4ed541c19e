import '../../../system/smodule-navigation/register';
import type {Effects} from '@lmco/core-runtime';
import {provideEnv} from '@lmco/core-runtime';
import type {NavigationState} from '@lmco/smodule-navigation';
import {registerScreens, service} from '@lmco/smodule-navigation';
import {AppNavigator} from '@lmco/smodule-navigation/views';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {getProductStackNavigationDepth, makeCloseProductStackEffect, makeOpenCartEffect} from './stack';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const Plain = () => null;
registerScreens('RootStack', [
  {name: 'InitialScreen', component: Plain},
  {name: 'StoreScreen', component: Plain},
]);
registerScreens('PRODUCT_STACK', {name: 'ProductScreen', component: Plain});
registerScreens('CartStack', {name: 'CartScreen', component: Plain});

const outline = ({routes}: NavigationState): string =>
  routes
    .map(({name, params, state}) =>
      state ? outline(state) : ((params as {productId?: number})?.productId ?? name),
    )
    .join(' ');
const shown = () => outline(service.ref.getRootState()!);

const openProduct = (id: number) => {
  const product = convertDtoToProduct(makeProductDTO({id}));
  const analyticParams = {index: 0, source: 'category', sourceIdentifier: {}} as const;
  const effects = publicProductOperationApi.navigateProducts({product, analyticParams});
  const {data} = (effects as readonly Effects[]).at(-1) as {data: Parameters<typeof service.navigate>[0]};
  return act(async () => service.navigate(data));
};

it('puts a product on top of the one from which it was opened, and closes them one by one or all at once', async () => {
  // Otherwise a screen renders during its animation, and can't open another one before that.
  vi.spyOn(window, 'matchMedia').mockReturnValue({matches: true} as MediaQueryList);
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () => root.render(<AppNavigator />));
  await act(async () => service.reset({routes: [{name: 'StoreScreen'}]}));
  const env = () => provideEnv('any', undefined);

  await openProduct(1);
  await openProduct(1);
  expect([shown(), getProductStackNavigationDepth(env())]).toEqual(['StoreScreen 1', 1]);
  await openProduct(2);
  await openProduct(3);
  expect([shown(), getProductStackNavigationDepth(env())]).toEqual(['StoreScreen 1 2 3', 3]);
  await act(async () => service.back());
  expect(shown()).toBe('StoreScreen 1 2');
  const leave = makeCloseProductStackEffect(env()) as {data: NavigationState};
  await act(async () => service.reset(leave.data));
  expect(shown()).toBe('StoreScreen');

  // The cart replaces the products, and is still there after the products opened from it are closed.
  const openCart = () =>
    act(async () => service.reset((makeOpenCartEffect(env()) as {data: NavigationState}).data));
  await openProduct(1);
  await openCart();
  expect(shown()).toBe('StoreScreen CartScreen');
  await openProduct(2);
  expect(shown()).toBe('StoreScreen CartScreen 2');
  await openCart();
  expect(shown()).toBe('StoreScreen CartScreen');
  await act(async () => root.unmount());
});
