import type {ComponentType} from 'react';
import type {StyleProp, ViewProps, ViewStyle} from 'react-native';

/** The products float up and down, unless the customer prefers reduced motion. */
export type GoodsAnimation = {
  readonly useGoodsAnimation: () => StyleProp<ViewStyle>;
  /** The view that accepts this style. */
  readonly AnimatedView: ComponentType<ViewProps>;
};

export const RISE = -8;
export const RISE_MS = 1600;
