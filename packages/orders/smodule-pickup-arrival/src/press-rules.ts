const PRESSABLE_AFTER_MS = 60_000;
export const LONG_AGO_MS = 120_000;

/** Returns what is allowed. `hereIComeAt` is the time of the last press, or 0 if there was none. */
export const getPressRules = (hereIComeAt: number, now: number) => ({
  isAbleToPress: now - hereIComeAt > PRESSABLE_AFTER_MS,
  isPressedLongTimeAgo: now - hereIComeAt > LONG_AGO_MS,
});

export const shouldAbletoPress = (hereIComeAt: number): boolean =>
  getPressRules(hereIComeAt, Date.now()).isPressedLongTimeAgo;
