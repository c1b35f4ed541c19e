import type {RefObject} from 'react';
import type {View} from 'react-native';

/** Keeps the focus of the keyboard and the screen reader inside a layer, and restores it afterwards. */
export type UseFocusTrap = (layer: RefObject<View | null>) => void;
