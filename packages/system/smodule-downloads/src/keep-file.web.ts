import type {StoreFile} from './keep-file.types';

/** A shared file is saved to the browser's downloads. */
export const SAVES_TO_DOWNLOADS: boolean = true;

/** After this time, the browser has saved the file. */
const REVOKE_URL_AFTER_MS = 60_000;

export const storeFile: StoreFile = async ({bytes, type}) => {
  const url = URL.createObjectURL(new Blob([bytes], {type}));
  setTimeout(() => URL.revokeObjectURL(url), REVOKE_URL_AFTER_MS);
  return url;
};
