/** Browsers have no native modules. */
export const findNativeModule = <Module extends object = object>(_name: string): Module | undefined =>
  undefined;
