import {mayOpenPage} from '@lmco/smodule-browser';

/** The app explains paying in parts itself. */
export const isAboutInstallments = (url: string): boolean => url.includes('landings/bnpl');

const pageOf = (url: string): string => url.replace(/[?#].*$/, '');

/** What becomes of an address to which the page that is open at `link` leads. */
export const followLink = (url: string, link: string) => ({
  isPressed: pageOf(url) !== pageOf(link),
  // What the app shows by its own means must not open behind it.
  opensHere: mayOpenPage(url) && !isAboutInstallments(url),
});
