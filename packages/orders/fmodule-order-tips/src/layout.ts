import type {ViewStyle} from 'react-native';

// The layout of a rating, because the tips are its last step.

export const BLOCK_STYLE: ViewStyle = {
  alignItems: 'stretch',
  justifyContent: 'flex-start',
  backgroundColor: 'transparent',
};
export const FOOTER_WIDTH = 161;
export const SMALL_FOOTER_WIDTH = 88;
export const PROGRESS_INDICATOR_LENGTH = 3;
export const TWO_STEP_PROGRESS_INDICATOR_LENGTH = 2;
