import type {PresentedStore} from '@lmco/fmodule-store-filtered-screen';
import {expect, it} from 'vitest';
import {layOutPharmacies} from './layout';

it.each([
  [0, 'Banners'],
  [1, '0 Banners'],
  [3, '0 Banners 1 2'],
  [4, '0,1,2 Banners 3'],
  [7, '0,1,2 Banners 3,4,5 6'],
])('lays out %i pharmacies as %s', (count, laid) => {
  const pharmacies = Array.from({length: count}, (_, id) => ({id}) as PresentedStore);
  const shown = layOutPharmacies(pharmacies).map(({type, data}) => {
    if (!data) return type;
    return 'id' in data ? data.id : data.map(({id}) => id).join();
  });
  expect(shown.join(' ')).toBe(laid);
});
