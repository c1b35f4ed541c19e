import {mayOpenPage} from '@lmco/smodule-browser';

/** Whether the link is about payment in instalments, which the app explains on its own screen. */
export const isAboutInstallments = (url: string): boolean => url.includes('landings/bnpl');

const removeQuery = (url: string): string => url.replace(/[?#].*$/, '');

/** Decides what happens with a URL that is opened from the page at `link`. */
export const checkLink = (url: string, link: string) => ({
  isPressed: removeQuery(url) !== removeQuery(link),
  // Links that the app handles itself must not open in the web view too.
  opensHere: mayOpenPage(url) && !isAboutInstallments(url),
});
