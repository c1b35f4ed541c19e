import {DISCOUNTED} from '@lmco/smodule-product-facets';

/** The search ignores shorter queries. */
export const MIN_SEARCH_QUERY_LENGTH = 2;

/** Key of "all categories" among the categories that the search suggests. */
export const ROOT_CATEGORY_KEY = 'ROOT_CATEGORY_KEY';
export const ROOT_CATEGORY_ANALYTICS_KEY = 'all';

export const DISCOUNT_ONLY_FILTER = {[DISCOUNTED]: [1]};
