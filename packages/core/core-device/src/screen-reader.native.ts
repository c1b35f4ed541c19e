import {AccessibilityInfo} from 'react-native';

let isOn = false;
const keep = (isEnabled: boolean) => {
  isOn = isEnabled;
};

AccessibilityInfo.addEventListener('screenReaderChanged', keep);
AccessibilityInfo.isScreenReaderEnabled().then(keep, () => {});

export const isScreenReaderEnabled = (): boolean => isOn;
