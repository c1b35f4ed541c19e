import type {SharedValue} from '@lmco/core-animation/views';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {getChips} from '@lmco/fmodule-products-filters';
import type {ProductsListMsg, ProductsListState} from '@lmco/fmodule-products-list';
import {SimpleProductsList, useSpawnModule} from '@lmco/fmodule-products-list/views';
import type {PressHistory} from '@lmco/fmodule-search-suggestions/views';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {isEmptyError, isLoading} from '@lmco/utils-paginator';
import {useCallback, useEffect} from 'react';
import type {NativeScrollEvent} from 'react-native';
import type {ScreenData} from '../state';
import {NothingFound} from './nothing-found';

type Props = {
  readonly data: ScreenData;
  /** Follows the list. */
  readonly scrollY: SharedValue<number>;
  readonly suggestionsInstanceID: string | undefined;
  readonly onStarted: (instanceId: string) => void;
  readonly onPressSuggest: PressHistory;
  readonly onGoToRetailer: () => void;
  readonly onSearchEverywhere: () => void;
};

/** What the store has for the query. The list stays while suggestions lie over it, and is there at once afterwards. */
export const Results = (props: Props) => {
  const {data, scrollY, suggestionsInstanceID, onStarted, onPressSuggest} = props;
  const {onGoToRetailer, onSearchEverywhere} = props;
  const {storeId, currentQuery, isSpellcheckDisabled, isProductListVisible, retailerVertical} = data;
  const {instanceID} = useSpawnModule({
    type: 'search',
    source: 'search',
    storeId,
    taxonId: data.taxonId,
    query: currentQuery,
    disableSpellcheck: isSpellcheckDisabled,
    isPreReplacementsFlow: data.isPreReplacementsFlow,
    searchAnalyticParams: {query: currentQuery},
  });
  useEffect(() => onStarted(instanceID), [onStarted, instanceID]);
  // Each list begins at its top, without a word.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another list, or the same anew
  useEffect(() => {
    scrollY.value = 0;
  }, [instanceID, isProductListVisible, scrollY]);
  const follow = useCallback(
    ({contentOffset}: NativeScrollEvent) => {
      'worklet';
      scrollY.value = contentOffset.y;
    },
    [scrollY],
  );
  // What replaces a product of an order comes from the same store.
  const searchEverywhere = data.isPreReplacementsFlow ? undefined : onSearchEverywhere;
  const isRestaurant = retailerVertical === 'restaurant';
  const renderEmpty = useCallback(
    () => (
      <NothingFound
        suggestionsInstanceID={suggestionsInstanceID}
        isRestaurant={isRestaurant}
        onPressSuggest={onPressSuggest}
        onGoToRetailer={data.isPreReplacementsFlow ? undefined : onGoToRetailer}
        onSearchEverywhere={searchEverywhere}
      />
    ),
    [
      data.isPreReplacementsFlow,
      suggestionsInstanceID,
      isRestaurant,
      onPressSuggest,
      onGoToRetailer,
      searchEverywhere,
    ],
  );
  return isProductListVisible ? (
    <SimpleProductsList
      instanceID={instanceID}
      onScroll={follow}
      isHaveBottomBanner={data.isPromocodeTimeredBannerVisible}
      renderEmpty={renderEmpty}
      testID="SearchResults"
    />
  ) : null;
};

/** What the header says of the results. */
export const useResultsProperties = (instanceID: string) => {
  const read = useSpawnedModule<ProductsListState, ProductsListMsg, ReturnType<typeof selectProperties>>;
  return read(instanceID, selectProperties)[0];
};

const selectProperties = (state: ProductsListState) => {
  const pages = getProductsData(state);
  return {
    query: state.fetchParams.q,
    spellcheck: pages?.spellcheck ?? undefined,
    isEmpty: pages?.productsData.length === 0 || !pages,
    isAwaited: isLoading(state.products),
    isFailed: isEmptyError(state.products),
    /** A single product has nothing by which it differs from others. */
    canBeNarrowed: getChips(pages?.normalizeFacets ?? null, state.fetchParams.filter ?? {}).length > 0,
  };
};
