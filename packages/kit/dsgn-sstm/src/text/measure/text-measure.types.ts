import type {TextStyle} from 'react-native';

export interface MeasureRequest
  extends Pick<TextStyle, 'fontFamily' | 'fontWeight' | 'fontSize' | 'lineHeight' | 'letterSpacing'> {
  text: string;
  /** Lines break here. Without it the text stands on one line. */
  width?: number;
  numberOfLines?: number;
  allowFontScaling?: boolean;
}

export interface TextLayout {
  /** Of the longest line. */
  width: number;
  lineCount: number;
}

export interface PlatformMeasure {
  /** Answers in the order of the requests. */
  measureAll: (requests: readonly MeasureRequest[]) => Promise<readonly TextLayout[]>;
}
