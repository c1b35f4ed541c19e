import type {SharedValue} from '@lmco/core-animation/views';
import type {StyleProp, ViewStyle} from 'react-native';
import type {Flags} from '../ids';

export type CarouselProps = {
  readonly flags: Omit<Flags, 'isScreen'>;
  /** Of the page around it: then it also comes once the customer has scrolled away from its place. */
  readonly scrollY?: SharedValue<number> | undefined;
  /** Between the pieces of that page. */
  readonly gap?: number | undefined;
  /** The row of banners. */
  readonly theme?: StyleProp<ViewStyle>;
  /** The block around them. With it the row has a title. */
  readonly containerTheme?: StyleProp<ViewStyle>;
};
