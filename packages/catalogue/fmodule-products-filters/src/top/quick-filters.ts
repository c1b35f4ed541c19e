import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';

export type FilterChange = {
  /** Content id of the filter. */
  readonly filter: string;
  readonly value: string | null;
  readonly enabling: boolean;
};

type QuickFilter = {readonly contentId: string; readonly value: string; readonly title: string};

/** The part that all modules with quick filters have in their state. */
type RowState = {
  readonly data: {
    readonly quickFilters: readonly QuickFilter[];
    readonly choosenFilters: Readonly<Record<string, string>>;
  };
};

export const updateFilterState = <State extends Pick<RowState, 'data'>>(
  state: State,
  {filter, value, enabling}: FilterChange,
): State => {
  const {[filter]: _, ...others} = state.data.choosenFilters;
  const choosenFilters = enabling && value !== null ? {...others, [filter]: value} : others;
  return {...state, data: {...state.data, choosenFilters}};
};

export const getChangeFilterStateAnalyticEffects = (
  {filter, value}: FilterChange,
  {data: {quickFilters, choosenFilters}}: RowState,
  quickFilterClickedSource: string,
): Effects => {
  const pressedFilter = quickFilters.find(
    quickFilter => quickFilter.contentId === filter && quickFilter.value === value,
  );
  if (!pressedFilter) return none();
  const titlesOf = (filters: readonly QuickFilter[]) => filters.map(({title}) => title);
  return publicAnalyticsApi.trackEvent({
    eventName: 'Quick Filter Clicked',
    eventData: {
      activeFilters: titlesOf(
        quickFilters.filter(quickFilter => choosenFilters[quickFilter.contentId] === quickFilter.value),
      ),
      availableFilters: titlesOf(quickFilters),
      isFilterEnabled: value !== null,
      name: pressedFilter.title,
      quickFilterClickedSource,
    },
  });
};
