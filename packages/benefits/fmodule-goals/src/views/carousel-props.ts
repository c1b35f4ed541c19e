import type {SharedValue} from '@lmco/core-animation/views';
import type {StyleProp, ViewStyle} from 'react-native';
import type {Flags} from '../ids';

export type CarouselProps = {
  readonly flags: Omit<Flags, 'isScreen'>;
  /** Neighbours hand it over. Nobody needs it any more. */
  readonly scrollY?: SharedValue<number> | undefined;
  /** The row of banners. */
  readonly theme?: StyleProp<ViewStyle>;
  /** The block around them. With it the row has a title. */
  readonly containerTheme?: StyleProp<ViewStyle>;
};
