/** A browser has no native side. */
export const findNativeModule = <Module extends object = object>(_name: string): Module | undefined =>
  undefined;
