import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

export type CartAuthCoordinatorDeps = {
  /** Updates the current order from the server. Fails if that isn't possible. */
  readonly syncCurrentOrder: () => Promise<unknown>;
  /**
   * Loads what the checkout screen shows of the current order, while the customer is still on the way there.
   */
  readonly preloadCheckoutData?: (env: Pick<Env, 'state'>) => Effects;
};

let deps: CartAuthCoordinatorDeps | undefined;

export const setCartAuthCoordinatorDeps = (given: CartAuthCoordinatorDeps): void => {
  deps = given;
};

export const getCartAuthCoordinatorDeps = (): CartAuthCoordinatorDeps => {
  if (!deps) throw new Error('The checkout was started before its dependencies were set');
  return deps;
};

export const preloadCheckoutData = (env: Pick<Env, 'state'>): Effects =>
  deps?.preloadCheckoutData?.(env) ?? none();
