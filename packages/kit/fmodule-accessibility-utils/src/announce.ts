import {announcer} from './announcer';

/** Long enough for the reader to have begun with the screen or the control that has just got the focus. */
const DELAY_MS = 700;

export type Announcement = {
  readonly text: string;
  readonly delayed?: boolean;
  /** Waits until what is being said has ended, in place of cutting it off. */
  readonly queue?: boolean;
};

export const announceForAccessibility = ({text, delayed = false, queue = false}: Announcement): void => {
  if (delayed) setTimeout(() => announcer.announce(text, queue), DELAY_MS);
  else announcer.announce(text, queue);
};
