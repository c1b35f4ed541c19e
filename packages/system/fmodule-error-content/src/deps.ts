export type ErrorContentModuleDeps = {
  readonly marketLinks: {readonly openMarketLink: () => Promise<unknown>};
};

let deps: ErrorContentModuleDeps | undefined;

/** The host hands over, before the first error shows, what leads to the app's page in the store. */
export const setErrorContentModuleDeps = (given: ErrorContentModuleDeps): void => {
  deps = given;
};

export const openAppStore = async (): Promise<void> => {
  await deps?.marketLinks.openMarketLink();
};
