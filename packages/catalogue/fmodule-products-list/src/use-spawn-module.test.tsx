import {defineModule, getSupervisor, next, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {moduleId as filtersId} from '@lmco/fmodule-products-filters';
import {moduleId as badgesId} from '@lmco/smodule-badges';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeWatchCartItemsEffect} from '@lmco/smodule-product-operations';
import {act, StrictMode} from 'react';
import {createRoot} from 'react-dom/client';
import {afterAll, expect, it, vi} from 'vitest';
import {moduleId, productsList} from './ids';
import {useSpawnModule} from './use-spawn-module';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

// Empty versions of the modules that a list starts for itself.
for (const id of [badgesId, filtersId])
  regModuleDefinition(defineModule({id, init: () => next({}), update: (_, state) => next(state)}));
regEffect(makeWatchCartItemsEffect, () => {});

const root = createRoot(document.createElement('div'));
const off = {enabled: false, featureState: '0'};
const findLists = () =>
  getSupervisor()
    .getModules()
    .filter(({id}) => id.startsWith(moduleId));

type Params = Parameters<typeof useSpawnModule>[0];
let shown = '';
const Screen = (params: Params) => {
  shown = useSpawnModule(params).instanceID;
  return null;
};
const renderList = async (params: Params) => {
  await act(() =>
    root.render(
      <StrictMode>
        <Screen {...params} />
      </StrictMode>,
    ),
  );
  expect(findLists().map(({id}) => id)).toEqual([shown]);
  return shown;
};
afterAll(() => vi.unstubAllGlobals());

it('has one list, and starts another one only when the parameters change', async () => {
  vi.spyOn(publicFeatureFlagsApi, 'getMultipleFeatureStates').mockReturnValue([{bmpl: off, olva: off}, []]);
  const first = await renderList({query: 'чай', filter: {brand: ['a']}});
  expect(productsList.find(first)!.state.get().fetchParams).toMatchObject({storeId: 0, q: 'чай'});
  expect(await renderList({query: 'чай', filter: {brand: ['a']}, source: 'search'})).toBe(first);
  const second = await renderList({query: 'чай', filter: {brand: ['b']}});
  expect(second).not.toBe(first);
  await act(() => root.unmount());
  expect(findLists()).toEqual([]);
});
