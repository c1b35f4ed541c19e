import type {KeepFile} from './keep-file.types';

/** The browser's types, which all code is checked by, leave these out. */
type DeviceFile = {
  readonly uri: string;
  create(options: {readonly overwrite: boolean; readonly intermediates: boolean}): void;
  write(content: Uint8Array): void;
};

/** The customer says in the sheet where a file goes: nobody can promise them a folder. */
export const KEEPS_DOWNLOADS: boolean = false;

export const keepFile: KeepFile = async ({bytes, name}) => {
  const {File, Paths} = await import('expo-file-system');
  // In the cache: once it was shared, the system may clear it away.
  const file = new File(Paths.cache, name) as unknown as DeviceFile;
  file.create({overwrite: true, intermediates: true});
  file.write(new Uint8Array(bytes));
  return file.uri;
};
