import {mayOpenPage} from '@lmco/smodule-browser';

/** Protocol, host and port. Phones' engines know no `origin`. */
export const originOf = (url: string): string | undefined => {
  try {
    const {protocol, host} = new URL(url);
    return host ? `${protocol}//${host}` : undefined;
  } catch {
    return undefined;
  }
};

/** A page gets the customer's token only over a connection that nobody else can read. */
export const isGameUrl = (url: string): boolean => {
  try {
    return mayOpenPage(new URL(url).href);
  } catch {
    return false;
  }
};
