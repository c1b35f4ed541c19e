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
  /** Receives the scroll position of the list. */
  readonly scrollY: SharedValue<number>;
  readonly suggestionsInstanceID: string | undefined;
  readonly onStarted: (instanceId: string) => void;
  readonly onPressSuggest: PressHistory;
  readonly onGoToRetailer: () => void;
  readonly onSearchEverywhere: () => void;
};

/**
 * Results in the store. The list's instance stays while suggestions are shown, so the results are back at
 * once.
 */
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
  // Each list starts at the top, but sends no scroll event for that.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when a list starts or is shown again
  useEffect(() => {
    scrollY.value = 0;
  }, [instanceID, isProductListVisible, scrollY]);
  const updateScrollY = useCallback(
    ({contentOffset}: NativeScrollEvent) => {
      'worklet';
      scrollY.value = contentOffset.y;
    },
    [scrollY],
  );
  // The replacement for a product must come from the same store.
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
      onScroll={updateScrollY}
      isHaveBottomBanner={data.isPromocodeTimeredBannerVisible}
      renderEmpty={renderEmpty}
      testID="SearchResults"
    />
  ) : null;
};

/** Returns what the header needs to know about the results. */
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
    areResultsLoading: isLoading(state.products),
    isFailed: isEmptyError(state.products),
    /** Whether there are any filters. A single product has none. */
    hasFilters: getChips(pages?.normalizeFacets ?? null, state.fetchParams.filter ?? {}).length > 0,
  };
};
