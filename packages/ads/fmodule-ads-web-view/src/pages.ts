/** Whether a URL is a web page, not a local file or a script. */
export const isWebPage = (url: string): boolean => /^https?:\/\/[^/]/i.test(url);

const getOrigin = (url: string): string | undefined => {
  try {
    return new URL(url).origin;
  } catch {
    return undefined;
  }
};

/** Whether a message comes from the page that the customer sees. Frames inside it have other origins. */
export const isSameOrigin = (url: string, pageUrl: string): boolean =>
  isWebPage(url) && getOrigin(url) === getOrigin(pageUrl);
