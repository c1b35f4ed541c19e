import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {MODAL_PRODUCTS_LIST_SORT} from '@lmco/fmodule-products-filters';
import type {ProductsListState} from '@lmco/fmodule-products-list';
import {publicApiProductsList} from '@lmco/fmodule-products-list';
import {EMasterCategoryClick, searchEventCreator} from '@lmco/fmodule-search-suggestions';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {facetsMap} from '@lmco/smodule-product-facets';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {type ChipsFlags, searchChips} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {CategoryChip, ChipsState} from './state';
import {t} from './texts';

type ChipsEnv = Env<ChipsFlags>;

const CATEGORY = 'category';

const events = searchEventCreator({
  analyticsClient: {
    trackEvent: (eventName, eventData) => publicAnalyticsApi.trackEvent({eventName, eventData}),
  },
});

const init = ({id, flags: {productsListInstId, type}}: ChipsEnv): Update<ChipsState> =>
  pair(
    {chips: [], type, activeChipIndex: 0, filter: {}},
    publicApiProductsList.addSubscribeToState(productsListInstId, {
      moduleId: id,
      msgResult: msgs.productListUpdated.type,
    }),
  );

/**
 * Returns the categories of the results, or `undefined` while results are loading, so that the previous chips
 * stay.
 */
const toChips = (list: ProductsListState): readonly CategoryChip[] | undefined => {
  const pages = getProductsData(list);
  if (!pages) return undefined;
  const categories = facetsMap(pages.normalizeFacets).find(({key}) => key === CATEGORY)?.options ?? [];
  if (categories.length === 0) return [];
  return [{name: t('rootFilterLabel')}, ...categories.map(({name, value}) => ({name, category: value}))];
};

export const moduleDefinition = searchChips.define<ChipsEnv>({
  init,
  update: makeUpdate<ChipsState, Msg, ChipsEnv>({
    productListUpdated: (state, list) => {
      const chips = toChips(list) ?? state.chips;
      const filter = list.fetchParams.filter ?? {};
      const chosen = filter[CATEGORY]?.[0];
      const place = chips.findIndex(
        ({category}) => category !== undefined && String(category) === String(chosen),
      );
      return next({...state, chips, filter, activeChipIndex: Math.max(place, 0)});
    },
    chipsPressed: (state, {index}, {flags: {productsListInstId}}) => {
      const chip = state.chips[index];
      if (!chip || index === state.activeChipIndex) return next(state);
      const {[CATEGORY]: _, ...others} = state.filter;
      const filter = chip.category === undefined ? others : {...others, [CATEGORY]: [chip.category]};
      return pair({...state, activeChipIndex: index, filter}, [
        publicApiProductsList.restartProductsList(productsListInstId, {filter}),
        events.masterCategoryClicked({
          clickType: EMasterCategoryClick.ROUND_BUTTON,
          categoryId: chip.category,
          categoryName: chip.name,
          position: index + 1,
        }),
      ]);
    },
    sortPressed: (state, _, {flags: {productsListInstId}}) =>
      pair(
        state,
        makeNavigateEffect({
          name: MODAL_PRODUCTS_LIST_SORT,
          params: {flags: {productsListInstanceId: productsListInstId}},
        }),
      ),
  }),
});
