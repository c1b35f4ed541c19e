import type {
  RestaurantLabel as CategoryOffer,
  RestaurantFilterGroup as FilterGroupOffer,
  RestaurantFilterItem as FilterOffer,
} from '@lmco/utils-restaurants';

export type {CategoryOffer, FilterGroupOffer, FilterOffer};

type Selectable = {readonly isSelected: boolean};

export type FilterItem = FilterOffer & Selectable;

export type FilterGroup = Omit<FilterGroupOffer, 'items'> &
  Selectable & {readonly items: readonly FilterItem[]};

/** The groups by their type, in the order in which they are shown. */
export type FullFilters = Readonly<Record<string, FilterGroup>>;

export type Category = CategoryOffer & Selectable;

export type ListFilters = {
  readonly fastFilters: readonly FilterItem[];
  readonly fullFilters: FullFilters;
  readonly categories: readonly Category[];
};

/**
 * Where the filters were changed last: a chip above the list, the modal of cuisines, or the modal of all
 * filters.
 */
export type FilterSource = 'bubble' | 'bottomsheet' | 'burger';

/** The part of the list's state that belongs to the filters. */
export type FiltersData = {
  /** The filters that the list was loaded with. */
  readonly listFilters: ListFilters;
  /**
   * The filters that are highlighted on the screen. They are ahead of the list while several chips are
   * pressed in a row.
   */
  readonly markedListFilters: ListFilters;
  /** Whether chips were pressed that aren't applied to the list yet. */
  readonly hasUnappliedFilters?: boolean | undefined;
  /** The selection in the modal of all filters, until it is applied. */
  readonly selectFilteringModal: {
    readonly filters: FullFilters;
    readonly categories: readonly Category[];
  };
  readonly selectCategoriesModal: {readonly categories: readonly Category[]};
  /** Categories of a link, which are selected in the first request. */
  readonly labelUuids: readonly string[] | null;
  readonly isCategoriesReloaded: boolean;
  readonly lastChangeFilterAnalyticsSource?: FilterSource | undefined;
};

export type WithFilters = {readonly data: FiltersData};
