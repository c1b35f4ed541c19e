import {AccessibilityInfo} from 'react-native';
import type {FocusScreenReader} from './focus-reader.types';

export const focusScreenReader: FocusScreenReader = view =>
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
