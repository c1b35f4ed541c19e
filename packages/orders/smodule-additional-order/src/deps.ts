export type AdditionalOrderDeps = {
  /** Marks analytics events that come from a store that was opened to add to an order. */
  readonly analyticsContextSetIsMerge: (isMerge: boolean) => void;
};

let deps: AdditionalOrderDeps | undefined;

export const setAdditionalOrderModuleDeps = (given: AdditionalOrderDeps): void => {
  deps = given;
};

export const getModuleDeps = (): AdditionalOrderDeps | undefined => deps;
