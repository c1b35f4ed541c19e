export type CartAuthCoordinatorDeps = {
  /** Brings the current order up to date with the service; fails when it can't. */
  readonly syncCurrentOrder: () => Promise<unknown>;
};

let deps: CartAuthCoordinatorDeps | undefined;

export const setCartAuthCoordinatorDeps = (given: CartAuthCoordinatorDeps): void => {
  deps = given;
};

export const getCartAuthCoordinatorDeps = (): CartAuthCoordinatorDeps => {
  if (!deps) throw new Error('The way to the checkout has no dependencies yet');
  return deps;
};
