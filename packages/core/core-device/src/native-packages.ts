import {entries} from './entries';
import {moduleNames, type NativePackages} from './native-packages.types';

/**
 * What this build has of the phone. Some entries are made here over libraries; others belong to a feature, which
 * hands them in while it loads: the map its views, the analytics its clickstream.
 */
export const NativePackagesPlatform: NativePackages & {readonly moduleNames: typeof moduleNames} = {
  ...entries,
  moduleNames,
};

export const regNativePackages = (packages: Partial<NativePackages>): void => {
  Object.assign(NativePackagesPlatform, packages);
};
