import type {KeepFile} from './keep-file.types';

/** A shared file is saved to the browser's downloads. */
export const KEEPS_DOWNLOADS: boolean = true;

/** After this time, the browser has saved the file. */
const FORGET_AFTER_MS = 60_000;

export const keepFile: KeepFile = async ({bytes, type}) => {
  const url = URL.createObjectURL(new Blob([bytes], {type}));
  setTimeout(() => URL.revokeObjectURL(url), FORGET_AFTER_MS);
  return url;
};
