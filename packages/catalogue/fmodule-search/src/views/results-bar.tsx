import type {SharedValue} from '@lmco/core-animation/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {TopFiltersConnected} from '@lmco/fmodule-products-filters/views';
import type {Spellcheck} from '@lmco/smodule-product-list-paginator';
import {ChipsRetailer} from '../chips/ids';
import {SearchCategoryTabBar} from '../chips/views/search-category-tab-bar';
import {getShownQuery, type ScreenData} from '../state';
import {t} from '../texts';
import {useResultsProperties} from './results';
import {SpellcheckHint} from './spellcheck-hint';

type Props = {
  readonly data: ScreenData;
  /** The list of results. */
  readonly instanceID: string;
  readonly scrollY: SharedValue<number>;
  readonly onSpellcheckRendered: (spellcheck: Spellcheck) => void;
  readonly onOriginalPress: () => void;
};

/** Below the search field: the correction of the query, and the filters of the results. */
export const ResultsBar = (props: Props) => {
  const {data, instanceID, scrollY, onSpellcheckRendered, onOriginalPress} = props;
  const {isTopFilterFeatureEnabled, isEmptyQuerySearch, isProductListVisible} = data;
  const results = useResultsProperties(instanceID);
  const {spellcheck, isEmpty, hasFilters} = results;
  // After a new search has started, the previous list is still here for a moment.
  const isCurrent = isProductListVisible && results.query === data.currentQuery;
  const isVisible = isCurrent && !isEmpty;
  useResultAnnounce(
    !isCurrent || results.areResultsLoading || isEmptyQuerySearch
      ? undefined
      : results.isFailed
        ? t('accessibility.failed')
        : isEmpty
          ? t('nothingFound.title')
          : t('accessibility.found', {query: getShownQuery(data)}),
  );
  return (
    <>
      {spellcheck && isVisible ? (
        <SpellcheckHint
          spellcheck={spellcheck}
          onRendered={onSpellcheckRendered}
          onOriginalPress={onOriginalPress}
        />
      ) : null}
      {isTopFilterFeatureEnabled ? (
        <TopFiltersConnected
          appearance="search"
          flags={{productsListInstId: instanceID, isSearch: true}}
          scrollY={scrollY}
          isVisible={isVisible && hasFilters}
        />
      ) : (
        <SearchCategoryTabBar
          flags={{productsListInstId: instanceID, type: ChipsRetailer.RETAILER, isEmptyQuerySearch}}
          isVisible={isVisible}
          testID="SearchChips"
        />
      )}
    </>
  );
};
