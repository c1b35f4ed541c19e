import {mayOpenPage} from '@lmco/smodule-browser';

/** Returns protocol, host and port. On phones, `URL` has no `origin`. */
export const getOrigin = (url: string): string | undefined => {
  try {
    const {protocol, host} = new URL(url);
    return host ? `${protocol}//${host}` : undefined;
  } catch {
    return undefined;
  }
};

/**
 * Whether a game's URL is safe to open. Its page gets the customer's token, so the connection must be
 * encrypted.
 */
export const isSafeGameUrl = (url: string): boolean => {
  try {
    return mayOpenPage(new URL(url).href);
  } catch {
    return false;
  }
};
