import type {Effect, Effects, Env} from '@lmco/core-runtime';
import {ERetailerCardType} from '@lmco/smodule-analytics';
import type {Shelf} from '@lmco/smodule-shelves';
import {t} from './texts';

export const ALCOHOL_FILTER_CODE = 'alcohol';
export const SALE_ALCOHOL_FILTER_CODE = 'sale_alcohol';
/** Code of the shelf with all stores. */
export const ALL_SHOPS_FILTER = 'shopsFilter';

const READY_FOOD_CODE = 'readyFood';
const PICKUP_CODES = ['pickupFilter', 'pickup'];

export const isAlcoFlow = (code: string | undefined): boolean =>
  code === ALCOHOL_FILTER_CODE || code === SALE_ALCOHOL_FILTER_CODE;

/** Returns how the stores of a shelf are drawn, for analytics. */
export const getCardType = ({code}: Pick<Shelf, 'code'>): ERetailerCardType => {
  if (code === READY_FOOD_CODE) return ERetailerCardType.Rte;
  return PICKUP_CODES.includes(code) ? ERetailerCardType.Small : ERetailerCardType.Standard;
};

const SEARCH_LABELS_COUNT = 10;

/** Returns a random suggestion for the search field. */
export const getMultisearchLabel = ({randomUuid}: Pick<Env, 'randomUuid'>): string => {
  const index = Number.parseInt(randomUuid.slice(0, 8), 16) % SEARCH_LABELS_COUNT;
  return t('multisearchLabel', {text: t(`labels.${index}`)});
};

/** Whether the customer came here from the search across stores. */
export const isRouteWithQuorixUsed = (params: object | null | undefined): boolean =>
  params ? 'isQuorixUsed' in params || 'isSearchRte' in params : false;

export const flatMapEffects = (effects: Effects): Effects =>
  Array.isArray(effects) ? (effects.flat(Number.POSITIVE_INFINITY) as readonly Effect[]) : effects;
