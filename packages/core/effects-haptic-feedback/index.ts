export {makeHapticFeedbackEffect, VibrationFeedback} from './src/api';
export type {HapticOptions, HapticType} from './src/haptics.types';
