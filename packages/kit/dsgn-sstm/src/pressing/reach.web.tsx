import {View} from 'react-native';
import type {Reach} from './reach.types';

/** Browsers know no `hitSlop`: a child without a look reaches past the edges, and presses on it count. */
export const reach: Reach = {
  propsFor: () => ({}),
  Reach: ({slop}) => <View style={{position: 'absolute', inset: -slop}} />,
};
