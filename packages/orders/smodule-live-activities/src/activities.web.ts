import type {Activities} from './activities.types';

/** Browsers have no lock screen. */
export const activities: Activities = {
  start: () => undefined,
  update: () => {},
  end: () => {},
};
