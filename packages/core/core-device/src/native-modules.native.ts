import {requireOptionalNativeModule} from 'expo';
import {NativeModules} from 'react-native';

/** A module of the native side, which a build may lack. */
export const findNativeModule = <Module extends object = object>(name: string): Module | undefined =>
  requireOptionalNativeModule<Module>(name) ??
  (NativeModules[name] as Module | null | undefined) ??
  undefined;
