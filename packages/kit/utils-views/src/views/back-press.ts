import {useEffect, useRef} from 'react';
import {listenToBackPress} from '../back-press';
import {useFocusedEffect} from '../screen-focus';

/** Hears the phone's back button for as long as the view stands. */
export const useHardwareBackHandler = (handler: () => boolean) =>
  useEffect(() => listenToBackPress(handler), [handler]);

/** Hears the phone's back button while its screen shows. */
export const useHardwareBackPress = (handler: () => boolean) => {
  const latest = useRef(handler);
  latest.current = handler;
  useFocusedEffect(() => listenToBackPress(() => latest.current()), []);
};
