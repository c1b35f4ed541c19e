import {entries} from './entries';
import {moduleNames, type NativePackages} from './native-packages.types';

/**
 * The native packages of this build. Some are created here from libraries. Others are registered by a feature
 * while it loads, such as the views of the map.
 */
export const NativePackagesPlatform: NativePackages & {readonly moduleNames: typeof moduleNames} = {
  ...entries,
  moduleNames,
};

export const regNativePackages = (packages: Partial<NativePackages>): void => {
  Object.assign(NativePackagesPlatform, packages);
};
