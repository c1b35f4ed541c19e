import type {
  RestaurantLabel as CategoryOffer,
  RestaurantFilterGroup as FilterGroupOffer,
  RestaurantFilterItem as FilterOffer,
} from '@lmco/utils-restaurants';

export type {CategoryOffer, FilterGroupOffer, FilterOffer};

type Selected = {readonly isSelected: boolean};

export type FilterItem = FilterOffer & Selected;

export type FilterGroup = Omit<FilterGroupOffer, 'items'> &
  Selected & {readonly items: readonly FilterItem[]};

/** The groups by their type, in the order in which they show. */
export type FullFilters = Readonly<Record<string, FilterGroup>>;

export type Category = CategoryOffer & Selected;

export type ListFilters = {
  readonly fastFilters: readonly FilterItem[];
  readonly fullFilters: FullFilters;
  readonly categories: readonly Category[];
};

/** Where the last change of the filters came from: a chip above the list, the sheet of categories, that of all filters. */
export type FilterSource = 'bubble' | 'bottomsheet' | 'burger';

/** What the filters keep in the state of the list. */
export type FiltersData = {
  /** The list is loaded with these. */
  readonly listFilters: ListFilters;
  /** What is marked on the screen: ahead of the list while several chips are pressed in a row. */
  readonly markedListFilters: ListFilters;
  /** Chips were pressed that the list doesn't follow yet. */
  readonly hasPendingMarks?: boolean | undefined;
  /** What the sheet of all filters shows until it is applied. */
  readonly selectFilteringModal: {
    readonly filters: FullFilters;
    readonly categories: readonly Category[];
  };
  readonly selectCategoriesModal: {readonly categories: readonly Category[]};
  /** Categories of a link, to be chosen with the first request. */
  readonly labelUuids: readonly string[] | null;
  readonly isCategoriesReloaded: boolean;
  readonly lastChangeFilterAnalyticsSource?: FilterSource | undefined;
};

export type WithFilters = {readonly data: FiltersData};
