import {View} from 'react-native';
import type {TouchArea} from './reach.types';

/** Browsers don't support `hitSlop`, so an invisible child extends beyond the view's edges. */
export const touchArea: TouchArea = {
  getProps: () => ({}),
  Reach: ({slop}) => <View style={{position: 'absolute', inset: -slop}} />,
};
