import type {TextStyle} from 'react-native';

export interface MeasureRequest
  extends Pick<TextStyle, 'fontFamily' | 'fontWeight' | 'fontSize' | 'lineHeight' | 'letterSpacing'> {
  text: string;
  /** The width at which lines wrap. If missing, the text is measured as one line. */
  width?: number;
  numberOfLines?: number;
  allowFontScaling?: boolean;
}

export interface TextLayout {
  /** The width of the longest line. */
  width: number;
  lineCount: number;
}

export interface PlatformMeasure {
  /** Returns the results in the order of the requests. */
  measureAll: (requests: readonly MeasureRequest[]) => Promise<readonly TextLayout[]>;
}
