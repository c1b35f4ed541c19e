import {Pressable} from 'react-native';
import type {QuickPressable as Type} from './quick-pressable.types';

/** On phones it costs little anyway. */
export const QuickPressable: Type = Pressable;
