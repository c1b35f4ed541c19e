import type {RestaurantListItem} from '@lmco/fmodule-restaurants';
import type {OrderedRestaurant} from './server';

export type OrderedRow = RestaurantListItem<OrderedRestaurant> | {readonly type: 'skeleton'};

/** Shown until the first page has loaded. */
export const SCREEN_LIST_SKELETONS: readonly OrderedRow[] = Array.from({length: 3}, () => ({
  type: 'skeleton',
}));

/** A list has at most one row of each other type. */
export const listKeyExtractor = ({type}: {readonly type: string}, index: number): string =>
  type === 'item' || type === 'skeleton' ? `${type}_${index}` : type;
