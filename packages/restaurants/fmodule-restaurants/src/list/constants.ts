import type {RestaurantsListMeta} from '@lmco/utils-restaurants';

export const DEFAULT_PER_PAGE = 15;

/** Used until a page has loaded. */
export const DEFAULT_META: RestaurantsListMeta = {
  currentPage: 0,
  nextPage: 1,
  perPage: DEFAULT_PER_PAGE,
  totalCount: 0,
  totalPages: 0,
};

/** In a longer list, nobody would see the referral banner at the end. */
export const MAXIMUM_LIST_LENGTH_FOR_REFERRAL = 30;

/** Number of restaurants on a shelf before "Смотреть все". */
export const INITIAL_SHELF_RESTAURANTS = 10;

/** A link in the description of a selection: "[название](https://…)". */
export const MARKDOWN_REGEX = /\[([^\]]+)\]\(([^)]+)\)/g;
