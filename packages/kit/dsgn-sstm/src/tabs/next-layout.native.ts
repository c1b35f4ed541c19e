import {LayoutAnimation} from 'react-native';
import {type AnimateNextLayout, NEXT_LAYOUT_MS} from './next-layout.types';

const {easeInEaseOut} = LayoutAnimation.Types;

export const animateNextLayout: AnimateNextLayout = () =>
  LayoutAnimation.configureNext({
    duration: NEXT_LAYOUT_MS,
    create: {type: easeInEaseOut, property: LayoutAnimation.Properties.opacity},
    update: {type: easeInEaseOut},
  });
