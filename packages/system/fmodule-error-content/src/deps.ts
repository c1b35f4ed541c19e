export type ErrorContentModuleDeps = {
  readonly marketLinks: {readonly openMarketLink: () => Promise<unknown>};
};

let deps: ErrorContentModuleDeps | undefined;

/** The host app sets these before the first error is shown. They open the app's page in the store. */
export const setErrorContentModuleDeps = (given: ErrorContentModuleDeps): void => {
  deps = given;
};

export const openAppStore = async (): Promise<void> => {
  await deps?.marketLinks.openMarketLink();
};
