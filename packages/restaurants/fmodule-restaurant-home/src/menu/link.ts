import type {Update} from '@lmco/core-runtime';
import {none, pair} from '@lmco/core-runtime';
import {readAnswer} from '@lmco/smodule-http';
import type {CatalogueAnswer} from '@lmco/smodule-taxons';
import {checkTaxonAge, listTaxons, openCatalog, publicApi as publicTaxonsApi} from '@lmco/smodule-taxons';
import {msgs} from './messages';
import type {State} from './state';
import type {RestaurantEnv} from './store';
import {withData} from './updaters';

// Links and reloads can continue from the restaurant's screen to its catalogue tab.

/** A link contains only the ID of a category. The catalogue knows which screen shows it. */
export const openCatalogOfLink = (
  state: State,
  {requestedCategory}: {readonly requestedCategory?: number | undefined},
  {id: moduleId}: RestaurantEnv,
): Update<State> =>
  requestedCategory === undefined
    ? pair(state, openCatalog())
    : pair(
        withData(state, {requestedCategory}),
        publicTaxonsApi.loadStoreTaxons({
          storeId: state.data.storeId,
          invoker: {moduleId, resultMsg: msgs.categoriesLoaded.type},
        }),
      );

export const openRequestedCategory = (
  state: State,
  answer: CatalogueAnswer,
  {id: moduleId}: RestaurantEnv,
): Update<State> => {
  const {requestedCategory, storeId} = state.data;
  const result = readAnswer(answer);
  const taxons = result.ok ? listTaxons(result.success.departments) : [];
  const taxon = taxons.find(({id}) => id === requestedCategory);
  return pair(
    withData(state, {requestedCategory: undefined}),
    taxon ? checkTaxonAge({taxon, storeId}, {moduleId, resultMsg: msgs.categoryEntered.type}) : none(),
  );
};
