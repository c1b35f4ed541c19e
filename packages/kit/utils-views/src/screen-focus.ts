import {NavigationContext} from '@react-navigation/native';
import type {DependencyList, EffectCallback} from 'react';
import {useCallback, useContext, useEffect, useSyncExternalStore} from 'react';

/** Whether the screen that contains this component is focused. Always true outside a screen. */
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

/**
 * Runs an effect while the screen that contains this component is focused. A change of focus doesn't render
 * the component again.
 */
export const useFocusedEffect = (effect: EffectCallback, dependencies: DependencyList): void => {
  const navigation = useContext(NavigationContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller says what the effect depends on
  useEffect(() => {
    let isOn = false;
    let end: ReturnType<EffectCallback>;
    const start = () => {
      if (isOn) return;
      isOn = true;
      end = effect();
    };
    const stop = () => {
      if (!isOn) return;
      isOn = false;
      end?.();
    };
    if (navigation?.isFocused() ?? true) start();
    const listeners = [navigation?.addListener('focus', start), navigation?.addListener('blur', stop)];
    return () => {
      for (const remove of listeners) remove?.();
      stop();
    };
  }, [navigation, ...dependencies]);
};
