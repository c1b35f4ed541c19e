import type {Effects} from '@lmco/core-runtime';
import type {CurrentOrder} from './state';

const NOT_PLACED: readonly (string | null | undefined)[] = ['cart', 'failed'];

/** There is an order, or the shop is about to make one. */
export const isPlaced = ({state}: Pick<CurrentOrder, 'state'>): boolean => !NOT_PLACED.includes(state);

type Tell = (order: CurrentOrder) => Effects;

const listeners = new Set<Tell>();

/** For features that show something else once an order is placed: widgets, bonuses, what was ordered last. */
export const regOrderPlaced = (tell: Tell): void => {
  listeners.add(tell);
};

export const tellOfPlacedOrder: Tell = order => [...listeners].map(tell => tell(order));
