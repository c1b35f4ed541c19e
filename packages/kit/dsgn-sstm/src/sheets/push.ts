/** Pushed down by this part of its height, or faster than this many points in a millisecond, a card closes. */
const FAR = 0.3;
const FAST = 0.5;

export const isPushedAway = (shift: number, height: number, speed: number): boolean =>
  shift > height * FAR || (shift > 0 && speed > FAST);

/** A card whose owner didn't close it comes back after this time. */
export const RETURN_MS = 600;
