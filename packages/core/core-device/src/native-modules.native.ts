import {requireOptionalNativeModule} from 'expo';
import {NativeModules} from 'react-native';

/** Returns a native module, or `undefined` if this build doesn't have it. */
export const findNativeModule = <Module extends object = object>(name: string): Module | undefined =>
  requireOptionalNativeModule<Module>(name) ??
  (NativeModules[name] as Module | null | undefined) ??
  undefined;
