export type HapticType =
  | 'selection'
  | 'impactLight'
  | 'impactMedium'
  | 'impactHeavy'
  | 'rigid'
  | 'soft'
  | 'notificationSuccess'
  | 'notificationWarning'
  | 'notificationError';

export type HapticOptions = {
  /** Whether a phone that can't play the pattern vibrates instead. */
  readonly enableVibrateFallback?: boolean;
};

export type PlayHaptic = (type: HapticType, options: HapticOptions) => void;
