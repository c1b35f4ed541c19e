import {NavigationContext} from '@react-navigation/native';
import {useCallback, useContext, useSyncExternalStore} from 'react';

/** Whether the screen around the view is the one that shows. Outside any screen it always is. */
export const useIsScreenFocused = () => {
  const navigation = useContext(NavigationContext);
  const subscribe = useCallback(
    (listener: () => void) => {
      const stops = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [navigation],
  );
  const read = () => navigation?.isFocused() ?? true;
  return useSyncExternalStore(subscribe, read, read);
};
