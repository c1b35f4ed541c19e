import type {Env} from '@lmco/core-runtime';

type Deps = {
  /** Whether the customer has an active order. `undefined` until that is known. */
  readonly getIsOrderUnderWay: (env: Env) => boolean | undefined;
};

let deps: Deps = {getIsOrderUnderWay: () => false};

export const getDeps = (): Deps => deps;
export const setPopUpsDeps = (given: Deps): void => {
  deps = given;
};
