import type {ComponentType} from 'react';
import type {StyleProp, ViewProps, ViewStyle} from 'react-native';

/** The goods float up and down, unless the customer wants things to keep still. */
export type GoodsAnimation = {
  readonly useGoodsAnimation: () => StyleProp<ViewStyle>;
  /** The view that can take such a style. */
  readonly AnimatedView: ComponentType<ViewProps>;
};

export const RISE = -8;
export const RISE_MS = 1600;
