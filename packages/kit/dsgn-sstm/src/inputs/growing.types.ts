import type {RefObject} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import type {NativeField} from './masked-input.types';

/** Lets a multiline input grow with its text. */
export type AutoGrowStyle = StyleProp<TextStyle>;

/** Does the same in browsers that don't support the style. */
export type UseAutoGrow = (field: RefObject<NativeField | null>) => void;
