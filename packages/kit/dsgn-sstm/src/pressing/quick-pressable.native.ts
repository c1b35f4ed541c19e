import {Pressable} from 'react-native';
import type {QuickPressable as Type} from './quick-pressable.types';

/** On phones a `Pressable` is fast enough. */
export const QuickPressable: Type = Pressable;
