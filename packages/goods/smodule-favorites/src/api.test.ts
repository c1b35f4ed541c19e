import {defineModule, getSupervisor, next, none, pair, regModuleDefinition} from '@lmco/core-runtime';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import {publicFavoritesApi} from './api';
import {favorites} from './ids';

it('receives the press on a heart even if a link has opened the screen before the module runs', () => {
  const {moduleId, uniqId} = favorites;
  regModuleDefinition(
    defineModule<readonly unknown[], {type: string}>({
      id: moduleId,
      uniqId,
      init: () => pair([], none()),
      update: (message, received) => next([...received, message]),
    }),
  );
  const press = publicFavoritesApi.toggleFavorites(convertDtoToProduct(makeProductDTO()));
  const screen = defineModule({id: 'screen', init: () => pair({}, press), update: (_, state) => next(state)});
  getSupervisor().spawn(screen);
  expect(favorites.find()?.state.get()).toHaveLength(1);
});
