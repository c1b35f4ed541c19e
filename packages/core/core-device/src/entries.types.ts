import type {NativePackages} from './native-packages.types';

/** Gives an entry when the phone has a native module of this name. */
export type GetEntry<Name extends keyof NativePackages> = (
  nativeName: string,
  version: string,
) => NativePackages[Name] | undefined;

export type Entries = {
  readonly getContacts: GetEntry<'contacts'>;
  readonly getShareFileModule: GetEntry<'shareFile'>;
  readonly entries: NativePackages;
};
