import {AccessibilityInfo} from 'react-native';
import type {Announcer} from './announcer.types';

export const announcer: Announcer = {
  announce: (text, queue) => AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue}),
  isScreenReaderEnabled: () => AccessibilityInfo.isScreenReaderEnabled(),
};
