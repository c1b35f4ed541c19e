import {announcer} from './announcer';

/** Lets the screen reader start with the new screen or the focused control first. */
export const ANNOUNCE_DELAY_MS = 700;

export type Announcement = {
  readonly text: string;
  readonly delayed?: boolean;
  /** Waits until the current speech ends instead of interrupting it. */
  readonly queue?: boolean;
};

export const announceForAccessibility = ({text, delayed = false, queue = false}: Announcement): void => {
  if (delayed) setTimeout(() => announcer.announce(text, queue), ANNOUNCE_DELAY_MS);
  else announcer.announce(text, queue);
};
