import {AccessibilityInfo} from 'react-native';

let isReaderOn = false;
const setReaderOn = (isEnabled: boolean) => {
  isReaderOn = isEnabled;
};

AccessibilityInfo.addEventListener('screenReaderChanged', setReaderOn);
AccessibilityInfo.isScreenReaderEnabled().then(setReaderOn, () => {});

export const isScreenReaderEnabled = (): boolean => isReaderOn;
