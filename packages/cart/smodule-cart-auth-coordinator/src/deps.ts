import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

export type CartAuthCoordinatorDeps = {
  /** Brings the current order up to date with the service; fails when it can't. */
  readonly syncCurrentOrder: () => Promise<unknown>;
  /** Asks for what the checkout's page shows of the current order, while the customer is still on the way there. */
  readonly askAhead?: (env: Pick<Env, 'state'>) => Effects;
};

let deps: CartAuthCoordinatorDeps | undefined;

export const setCartAuthCoordinatorDeps = (given: CartAuthCoordinatorDeps): void => {
  deps = given;
};

export const getCartAuthCoordinatorDeps = (): CartAuthCoordinatorDeps => {
  if (!deps) throw new Error('The way to the checkout has no dependencies yet');
  return deps;
};

export const askAhead = (env: Pick<Env, 'state'>): Effects => deps?.askAhead?.(env) ?? none();
