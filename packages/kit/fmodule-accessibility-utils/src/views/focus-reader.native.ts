import {AccessibilityInfo} from 'react-native';
import type {FocusReader} from './focus-reader.types';

export const focusReader: FocusReader = view => AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
