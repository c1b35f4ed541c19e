import {IS_IOS} from '@lmco/core-device';
import {e} from '@lmco/core-runtime';
import {playHaptic} from './haptics';
import type {HapticOptions, HapticType} from './haptics.types';

const DEFAULT_TYPE: HapticType = IS_IOS ? 'impactLight' : 'impactMedium';
const DEFAULT_OPTIONS: HapticOptions = {enableVibrateFallback: true};

export const effects = e.effects(
  {HAPTIC_FEEDBACK: e.payload<{readonly type: HapticType; readonly options: HapticOptions}>()},
  '@effects-haptic-feedback',
);

export const makeHapticFeedbackEffect = (
  type: HapticType = DEFAULT_TYPE,
  options: HapticOptions = DEFAULT_OPTIONS,
) => effects.HAPTIC_FEEDBACK({type, options});

/** Plays a haptic at once, for components that respond to a touch. */
export const VibrationFeedback = {
  trigger: (type: HapticType = DEFAULT_TYPE, options: HapticOptions = DEFAULT_OPTIONS): void =>
    playHaptic(type, options),
};
