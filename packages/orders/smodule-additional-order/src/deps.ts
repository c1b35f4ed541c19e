export type AdditionalOrderDeps = {
  /** Events say whether they come from a shop that was opened to add to an order. */
  readonly analyticsContextSetIsMerge: (isMerge: boolean) => void;
};

let deps: AdditionalOrderDeps | undefined;

export const setAdditionalOrderModuleDeps = (given: AdditionalOrderDeps): void => {
  deps = given;
};

export const getModuleDeps = (): AdditionalOrderDeps | undefined => deps;
