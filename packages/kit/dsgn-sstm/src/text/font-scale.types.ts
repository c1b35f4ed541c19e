import type {StyleProp, TextStyle} from 'react-native';

export interface FontScale {
  /**
   * What keeps a text from growing past its limit, where the system doesn't do that itself. Nothing for nearly everybody:
   * only who has chosen large letters pays for it.
   */
  limitFont: (style: StyleProp<TextStyle>, limit: number) => TextStyle | undefined;
}
