import type {Effects} from '@lmco/core-runtime';
import type {CurrentOrder} from './state';

const NOT_PLACED: readonly (string | null | undefined)[] = ['cart', 'failed'];

/** Whether the order exists, or the store is about to create it. */
export const isPlaced = ({state}: Pick<CurrentOrder, 'state'>): boolean => !NOT_PLACED.includes(state);

type Tell = (order: CurrentOrder) => Effects;

const listeners = new Set<Tell>();

/**
 * Registers a listener for placed orders. Used by features that show something else afterwards: widgets,
 * bonuses, the last order.
 */
export const regOrderPlaced = (tell: Tell): void => {
  listeners.add(tell);
};

export const notifyOrderPlaced: Tell = order => [...listeners].map(tell => tell(order));
