import type {StyleProp, TextStyle} from 'react-native';

export interface FontScale {
  /** How many times larger than drawn the customer reads. The kit's texts follow up to `MAX_FONT_SCALE`. */
  readSystemScale: () => number;
  /**
   * What keeps a text from growing past its limit, where the system doesn't do that itself. Nothing for nearly everybody:
   * only who has chosen large letters pays for it.
   */
  limitFont: (style: StyleProp<TextStyle>, limit: number) => TextStyle | undefined;
}
