import {useEffect, useRef} from 'react';
import {listenToBackPress} from '../back-press';
import {useFocusedEffect} from '../screen-focus';

/** Listens to the phone's back button while the component is mounted. */
export const useHardwareBackHandler = (handler: () => boolean) =>
  useEffect(() => listenToBackPress(handler), [handler]);

/** Listens to the phone's back button while the screen is focused. */
export const useHardwareBackPress = (handler: () => boolean) => {
  const latest = useRef(handler);
  latest.current = handler;
  useFocusedEffect(() => listenToBackPress(() => latest.current()), []);
};
