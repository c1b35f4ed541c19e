/**
 * A card closes if it is dragged by more than this share of its height, or faster than `FAST` points per
 * millisecond.
 */
const CLOSING_SHARE = 0.3;
const FAST = 0.5;

export const isPushedAway = (shift: number, height: number, speed: number): boolean =>
  shift > height * CLOSING_SHARE || (shift > 0 && speed > FAST);

/** If the parent doesn't close the card, it moves back after this time, in milliseconds. */
export const RETURN_MS = 600;
