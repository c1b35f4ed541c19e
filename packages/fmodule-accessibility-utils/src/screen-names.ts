import {announceForAccessibility} from './announce';

/** A screen draws itself, and speaks, in the same moment in which its title is heard of. */
const MOMENT_MS = 300;
/** Long enough for the screen to have come. */
const DELAY_MS = 700;

let namedAt = Number.NEGATIVE_INFINITY;
let timer: ReturnType<typeof setTimeout> | undefined;

/** A screen's own words for where the customer is. */
export const announceScreenName = (text: string, queue: boolean | undefined): void => {
  namedAt = Date.now();
  announceForAccessibility({text, queue});
};

/** The title of the screen that has come to the front, unless that speaks for itself. */
export const announceTitle = (title: string): void => {
  const cameAt = Date.now();
  clearTimeout(timer);
  timer = setTimeout(() => {
    if (namedAt < cameAt - MOMENT_MS) announceForAccessibility({text: title, queue: true});
  }, DELAY_MS);
};
