import type {NativePackages} from './native-packages.types';

/** Returns the package if the phone has a native module with this name. */
export type GetEntry<Name extends keyof NativePackages> = (
  nativeName: string,
  version: string,
) => NativePackages[Name] | undefined;

export type Entries = {
  readonly getContacts: GetEntry<'contacts'>;
  readonly getShareFileModule: GetEntry<'shareFile'>;
  readonly entries: NativePackages;
};
