/** Only these can be shown: neither files of the phone nor scripts in place of an address. */
export const isWebPage = (url: string): boolean => /^https?:\/\/[^/]/i.test(url);

const originOf = (url: string): string | undefined => {
  try {
    return new URL(url).origin;
  } catch {
    return undefined;
  }
};

/** Frames inside a page say where they come from, and are others than the page that the customer looks at. */
export const isSameSite = (url: string, pageUrl: string): boolean =>
  isWebPage(url) && originOf(url) === originOf(pageUrl);
