export type InAppReviewDeps = {
  /** Whether to show a test dialog instead of the store's rating dialog. For testers. */
  readonly getInAppReviewStubState: () => boolean;
};

let deps: InAppReviewDeps | undefined;

export const setInAppReviewModuleDeps = (dependencies: InAppReviewDeps): void => {
  deps = dependencies;
};
export const getInAppReviewModuleDeps = (): InAppReviewDeps | undefined => deps;
