/** Whether a URL is a web page, not a local file or a script. */
export const isWebPage = (url: string): boolean => /^https?:\/\/[^/]/i.test(url);

const originOf = (url: string): string | undefined => {
  try {
    return new URL(url).origin;
  } catch {
    return undefined;
  }
};

/** Whether a message comes from the page that the customer sees. Frames inside it have other origins. */
export const isSameSite = (url: string, pageUrl: string): boolean =>
  isWebPage(url) && originOf(url) === originOf(pageUrl);
