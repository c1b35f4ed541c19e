export type InAppReviewDeps = {
  /** Testers see a dialog where the store would ask. */
  readonly getInAppReviewStubState: () => boolean;
};

let deps: InAppReviewDeps | undefined;

export const setInAppReviewModuleDeps = (dependencies: InAppReviewDeps): void => {
  deps = dependencies;
};
export const getInAppReviewModuleDeps = (): InAppReviewDeps | undefined => deps;
