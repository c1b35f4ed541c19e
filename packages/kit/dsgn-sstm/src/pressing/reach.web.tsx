import {View} from 'react-native';
import type {Reach} from './reach.types';

/** Browsers don't support `hitSlop`, so an invisible child extends beyond the view's edges. */
export const reach: Reach = {
  propsFor: () => ({}),
  Reach: ({slop}) => <View style={{position: 'absolute', inset: -slop}} />,
};
