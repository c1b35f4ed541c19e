import type {PlayHaptic} from './haptics.types';

const durations: Readonly<Record<string, number>> = {selection: 5, impactLight: 5, soft: 5, impactHeavy: 20};
const DEFAULT_DURATION_MS = 10;

/** Browsers can only vibrate, and only after the first touch. Some don't support it at all. */
export const playHaptic: PlayHaptic = (type, options) => {
  if (!options.enableVibrateFallback || !navigator.userActivation?.hasBeenActive) return;
  navigator.vibrate?.(durations[type] ?? DEFAULT_DURATION_MS);
};
