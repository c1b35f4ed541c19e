import {announceForAccessibility} from './announce';

/** Long enough for the screen to have come, and to have spoken for itself. */
const DELAY_MS = 700;

let namedAt = Number.NEGATIVE_INFINITY;
let timer: ReturnType<typeof setTimeout> | undefined;

/** A screen's own words for where the customer is. */
export const announceScreenName = (text: string, queue: boolean | undefined): void => {
  namedAt = Date.now();
  announceForAccessibility({text, queue});
};

/** The title of the screen that has come to the front, unless one has spoken for itself since the screen before it came. */
export const announceTitle = (title: string, since: number): void => {
  clearTimeout(timer);
  timer = setTimeout(() => {
    if (namedAt <= since) announceForAccessibility({text: title, queue: true});
  }, DELAY_MS);
};
