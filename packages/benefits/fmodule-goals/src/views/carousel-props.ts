import type {SharedValue} from '@lmco/core-animation/views';
import type {StyleProp, ViewStyle} from 'react-native';
import type {Flags} from '../ids';

export type CarouselProps = {
  readonly flags: Omit<Flags, 'isScreen'>;
  /** How far the page is scrolled. */
  readonly scrollY: SharedValue<number>;
  /** The row of banners. */
  readonly theme?: StyleProp<ViewStyle>;
  /** The block around them. With it the row has a title. */
  readonly containerTheme?: StyleProp<ViewStyle>;
};
