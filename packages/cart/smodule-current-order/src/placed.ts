import type {Effects} from '@lmco/core-runtime';
import type {CurrentOrder} from './state';

const NOT_PLACED: readonly (string | null | undefined)[] = ['cart', 'failed'];

/** Whether the order exists, or the store is about to create it. */
export const isPlaced = ({state}: Pick<CurrentOrder, 'state'>): boolean => !NOT_PLACED.includes(state);

type PlacedOrderListener = (order: CurrentOrder) => Effects;

const listeners = new Set<PlacedOrderListener>();

/**
 * Registers a listener for placed orders. Used by features that show something else afterwards: widgets,
 * bonuses, the last order.
 */
export const regOrderPlaced = (listener: PlacedOrderListener): void => {
  listeners.add(listener);
};

export const notifyOrderPlaced: PlacedOrderListener = order =>
  [...listeners].map(listener => listener(order));
