import type {RestaurantListItem} from '@lmco/fmodule-restaurants';
import type {OrderedRestaurant} from './server';

export type OrderedRow = RestaurantListItem<OrderedRestaurant> | {readonly type: 'skeleton'};

/** In place of the first page. */
export const SCREEN_LIST_SKELETONS: readonly OrderedRow[] = Array.from({length: 3}, () => ({
  type: 'skeleton',
}));

/** Of rows of any other kind a list has one at most. */
export const listKeyExtractor = ({type}: {readonly type: string}, index: number): string =>
  type === 'item' || type === 'skeleton' ? `${type}_${index}` : type;
