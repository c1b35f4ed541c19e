import {hash} from 'node:crypto';

/** Returns the same UUID for the same name at every start, so that links and stored ids survive a restart. */
export const uuidOf = (name: string) => {
  const hex = hash('sha256', name);
  return `${hex.slice(0, 8)}-${hex.slice(8, 12)}-4${hex.slice(13, 16)}-a${hex.slice(17, 20)}-${hex.slice(20, 32)}`;
};
