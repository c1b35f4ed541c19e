import type {SharedValue} from '@lmco/core-animation/views';
import type {EGoalsSources} from '@lmco/smodule-analytics';
import type {StyleProp, ViewStyle} from 'react-native';

type Props = {
  readonly flags: {readonly source: EGoalsSources; readonly storeId?: string};
  /** How far the page is scrolled. */
  readonly scrollY: SharedValue<number>;
  /** The row of banners. */
  readonly theme?: StyleProp<ViewStyle>;
  /** The block around them. */
  readonly containerTheme?: StyleProp<ViewStyle>;
};

// Awaits its feature: fmodule-goals itself. Until then nobody has a goal.
export const GoalsBannersCarousel = (_props: Props): null => null;
