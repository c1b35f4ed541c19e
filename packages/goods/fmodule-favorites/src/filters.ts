/*
 * Keeps the retailer filters of a favourites list as plain immutable data. The selection exists
 * twice: `current` is the draft that the customer edits, `previous` is what the list is really
 * filtered by. Toggling, searching, resetting and expanding touch only the draft; `openFilters`
 * copies it into `previous`, and `closeFilters` restores it from there. `syncFilters` brings new
 * retailers into both.
 */
import type {FavoritesAvailableRetailer} from '@lmco/smodule-favorites';
import {DEFAULT_SHOW_CHIPS_COUNT} from '@lmco/smodule-favorites';

export type FilterEntry = {readonly retailer: FavoritesAvailableRetailer; readonly isSelected: boolean};
type FilterEntries = readonly FilterEntry[];

/**
 * `all` is the source of truth for the selection. The other two lists are derived from it and have
 * to be updated along with it.
 */
export type FilterGroup = {
  readonly all: FilterEntries;
  /** The entries that match the search text. */
  readonly filtered: FilterEntries;
  /** The visible entries: only the first ones until the customer expands the group. */
  readonly shown: FilterEntries;
};

/**
 * The order matters: selected retailers are listed group by group in this sequence.
 */
const GROUP_NAMES = ['stores', 'restaurants'] as const;
export type GroupName = (typeof GROUP_NAMES)[number];
type PerGroup<T> = Readonly<Record<GroupName, T>>;

export type Filters = {
  readonly current: PerGroup<FilterGroup>;
  /** The applied filters. They stay in use while the customer is still choosing new ones. */
  readonly previous: PerGroup<FilterEntries>;
  /**
   * Kept as typed; it is normalized only for the comparison.
   */
  readonly searchText: string;
  /**
   * How many matching entries a collapsed group hides.
   */
  readonly collapsedCount: PerGroup<number>;
};

const mapGroupNames = <T>(get: (name: GroupName) => T): PerGroup<T> => ({
  stores: get('stores'),
  restaurants: get('restaurants'),
});

const EMPTY: FilterGroup = {all: [], filtered: [], shown: []};

export const NO_FILTERS: Filters = {
  current: mapGroupNames(() => EMPTY),
  previous: mapGroupNames(() => []),
  searchText: '',
  collapsedCount: mapGroupNames(() => 0),
};

/**
 * The order within each half is kept: with B and D selected, A, B, C, D becomes B, D, A, C.
 */
export const sortFilersBySelection = (entries: FilterEntries): FilterEntries => [
  ...entries.filter(({isSelected}) => isSelected),
  ...entries.filter(({isSelected}) => !isSelected),
];

/**
 * Lower case comes first, so that a capital `Ё` is replaced too and «Ёлка» is found by «елка».
 */
const normalizeSearchText = (text: string) => text.trim().toLowerCase().replaceAll('ё', 'е');

/**
 * A blank search text becomes an empty string, which every name includes, so nothing is filtered
 * out.
 */
export const filterFiltersBySearchText = (entries: FilterEntries, searchText: string): FilterEntries =>
  entries.filter(({retailer}) =>
    normalizeSearchText(retailer.name).includes(normalizeSearchText(searchText)),
  );

export const getShownFiltersFromAll = (entries: FilterEntries): FilterEntries =>
  entries.slice(0, DEFAULT_SHOW_CHIPS_COUNT);

/** Rebuilds both groups, collapsed, from all their entries. */
const rebuildGroups = (
  filters: Filters,
  searchText: string,
  getAll: (name: GroupName) => FilterEntries,
): Filters => {
  const current = mapGroupNames(name => {
    const all = getAll(name);
    // Filtered before it is cut, so a match from the end of `all` can still be among the first
    // ones shown.
    const filtered = filterFiltersBySearchText(all, searchText);
    return {all, filtered, shown: getShownFiltersFromAll(filtered)};
  });
  // Can't be negative, as `shown` is cut from `filtered`. If the limit were 6, ten matches would
  // give 4 and three would give 0.
  const collapsedCount = mapGroupNames(name => current[name].filtered.length - current[name].shown.length);
  return {...filters, current, searchText, collapsedCount};
};

/**
 * Entries that aren't meant keep their object; the others are copied, so the lists of the old
 * `Filters` stay untouched.
 */
const mark =
  (isMeant: (entry: FilterEntry) => boolean, getNext: (isSelected: boolean) => boolean) =>
  (entries: FilterEntries): FilterEntries =>
    entries.map(entry => (isMeant(entry) ? {...entry, isSelected: getNext(entry.isSelected)} : entry));

/**
 * Also does the applying for `resetFiltersAfterClose`. After `closeFilters` the draft equals the
 * applied choice, so opening changes only the order, with selected entries first.
 */
export const openFilters = (filters: Filters): Filters => {
  const sorted = rebuildGroups(filters, '', name => sortFilersBySelection(filters.current[name].all));
  return {...sorted, previous: mapGroupNames(name => sorted.current[name].all)};
};

/** Discards the choices that weren't applied. */
export const closeFilters = (filters: Filters): Filters =>
  rebuildGroups(filters, '', name => filters.previous[name]);

/** Applies the current choice to the list. */
export const resetFiltersAfterClose = (filters: Filters): Filters => openFilters(filters);

export const toggleFilter = (filters: Filters, retailerId: number): Filters => {
  const toggle = mark(
    ({retailer}) => retailer.id === retailerId,
    isSelected => !isSelected,
  );
  // `shown` is toggled on its own instead of being cut anew, which keeps an expanded group
  // expanded. No entry is added or removed, so `collapsedCount` remains right.
  const current = mapGroupNames(name => {
    const {all, shown} = filters.current[name];
    const next = toggle(all);
    // The chips keep their order, so that they don't move under the customer's finger.
    return {
      all: next,
      filtered: filterFiltersBySearchText(next, filters.searchText),
      shown: toggle(shown),
    };
  });
  return {...filters, current};
};

/**
 * Takes effect at once, unlike `toggleFilter`. It applies the whole draft, not just this one
 * change.
 */
export const removeFilter = (filters: Filters, retailerId: number): Filters => {
  const unselect = mark(
    ({retailer}) => retailer.id === retailerId,
    () => false,
  );
  return resetFiltersAfterClose(rebuildGroups(filters, '', name => unselect(filters.current[name].all)));
};

const unselectAll = mark(
  () => true,
  () => false,
);

/**
 * Changes the draft only, so the list keeps its filters until the choice is applied. The search
 * text stays, but expanded groups collapse.
 */
export const resetFilters = (filters: Filters): Filters =>
  rebuildGroups(filters, filters.searchText, name => unselectAll(filters.current[name].all));

/**
 * Sorting before the cut puts selected matches among the first ones shown.
 */
export const searchFilters = (filters: Filters, searchText: string): Filters =>
  rebuildGroups(filters, searchText, name => sortFilersBySelection(filters.current[name].all));

export const expandFilterGroup = (filters: Filters, vertical: 'grocery' | 'restaurant'): Filters => {
  const name = vertical === 'grocery' ? 'stores' : 'restaurants';
  // Expanding shows `filtered`, not `all`, so a search stays in force. The next rebuild collapses
  // the group again.
  const group = filters.current[name];
  return {
    ...filters,
    current: {...filters.current, [name]: {...group, shown: group.filtered}},
    collapsedCount: {...filters.collapsedCount, [name]: 0},
  };
};

/**
 * Merges the retailers of a response into the filters. Known retailers that it lacks stay, with their
 * selection.
 */
export const syncFilters = (filters: Filters, retailers: readonly FavoritesAvailableRetailer[]): Filters => {
  // Known retailers that the response names are replaced by its newer records and keep only their
  // selection. With A selected and B known, a response of B and C gives A, B, C, with A still
  // selected.
  const isNamed = ({retailer}: FilterEntry) => retailers.some(({id}) => id === retailer.id);
  const merge = (known: FilterEntries, name: GroupName): FilterEntries =>
    sortFilersBySelection([
      ...known.filter(entry => !isNamed(entry)),
      ...retailers
        .filter(({vertical}) => (vertical === 'restaurant') === (name === 'restaurants'))
        .map(retailer => ({
          retailer,
          isSelected: known.some(entry => entry.isSelected && entry.retailer.id === retailer.id),
        })),
    ]);
  const merged = rebuildGroups(filters, filters.searchText, name => merge(filters.current[name].all, name));
  // Merged from its own entries, because copying `current` here would apply choices that the
  // customer is still making.
  return {...merged, previous: mapGroupNames(name => merge(filters.previous[name], name))};
};

/** Filters the list by the given retailers only, even if no response has contained them yet. */
export const filterOnlyByRetailers = (
  filters: Filters,
  retailers: readonly FavoritesAvailableRetailer[],
): Filters =>
  resetFiltersAfterClose(
    retailers.reduce(
      (narrowed, {id}) => toggleFilter(narrowed, id),
      resetFilters(syncFilters(filters, retailers)),
    ),
  );

const getSelectedRetailers = (groups: PerGroup<FilterEntries>): readonly FavoritesAvailableRetailer[] =>
  GROUP_NAMES.flatMap(name => groups[name])
    .filter(({isSelected}) => isSelected)
    .map(({retailer}) => retailer);

/**
 * Reads `all`, so a selected retailer counts even while the search or a collapsed group hides it.
 */
export const flatSelectedFilters = ({current}: Filters) =>
  getSelectedRetailers(mapGroupNames(name => current[name].all));

/** The retailers that the list is filtered by, stores before restaurants. */
export const flatPrevSelectedFilters = ({previous}: Filters) => getSelectedRetailers(previous);

/**
 * These ids go into the page requests, so a choice affects the list only once it has reached
 * `previous`.
 */
export const getAppliedFilters = (filters: Filters): readonly number[] =>
  flatPrevSelectedFilters(filters).map(({id}) => id);
