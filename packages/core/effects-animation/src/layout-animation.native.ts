import {LayoutAnimation} from 'react-native';
import type {ConfigureNextLayoutAnimation} from './layout-animation.types';

export const configureNextLayoutAnimation: ConfigureNextLayoutAnimation = config =>
  LayoutAnimation.configureNext(config);
