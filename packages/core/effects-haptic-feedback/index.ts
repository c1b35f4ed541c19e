export {makeHapticFeedbackEffect, VibrationFeedback} from './src/api';
