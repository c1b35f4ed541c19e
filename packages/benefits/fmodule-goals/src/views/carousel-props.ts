import type {SharedValue} from '@lmco/core-animation/views';
import type {StyleProp, ViewStyle} from 'react-native';
import type {Flags} from '../ids';

export type CarouselProps = {
  readonly flags: Omit<Flags, 'isScreen'>;
  /**
   * Scroll position of the page that contains the carousel. With it, the carousel also appears after the
   * customer has scrolled past its place.
   */
  readonly scrollY?: SharedValue<number> | undefined;
  /** The gap between the blocks of that page. */
  readonly gap?: number | undefined;
  /** Style of the row of banners. */
  readonly theme?: StyleProp<ViewStyle>;
  /** Style of the block around the row. If it is set, the row has a title. */
  readonly containerTheme?: StyleProp<ViewStyle>;
};
