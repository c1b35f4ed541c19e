import type {ModuleHandle, ReadableSignal} from '@lmco/core-runtime';
import {createMemo, createSignal} from '@lmco/core-runtime';
import {type Selected, useSignal, useSignalSelector} from '@lmco/core-runtime/views';
import {isNil} from '@lmco/core-utils';
import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useMemo, useRef} from 'react';

type FocusOptions = {
  /** Whether the component updates when its screen is focused again, or only at the next change. */
  readonly updateOnFocusWhenChanged?: boolean;
};

/**
 * Selects a part of an instance's state. It doesn't change while another screen covers this one, so covered
 * screens don't render again.
 */
export const useFocusedSignalSelector = <State, Msg, S>(
  handle: ModuleHandle<State, Msg>,
  selector: (state: State) => S,
  {updateOnFocusWhenChanged = true}: FocusOptions = {},
): readonly [S, Selected<S>] => {
  const navigation = useContext(NavigationContext);
  const screen = useMemo(
    () => ({isFocused: navigation?.isFocused() ?? true, returns: createSignal(0)}),
    [navigation],
  );
  useEffect(() => {
    const stops = [
      navigation?.addListener('blur', () => {
        screen.isFocused = false;
      }),
      navigation?.addListener('focus', () => {
        screen.isFocused = true;
        if (updateOnFocusWhenChanged) screen.returns.update(count => count + 1);
      }),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation, screen, updateOnFocusWhenChanged]);

  const last = useRef<{readonly value: S}>(undefined);
  const result = useSignalSelector(handle, state => {
    screen.returns.get();
    if (!last.current || screen.isFocused) last.current = {value: selector(state)};
    return last.current.value;
  });
  return [result.state, result];
};

const nothing = createSignal(undefined);

/** Returns the value of a signal, or `fallback` if there is no signal yet. */
export const useOptionalSignal = <T>(signal: ReadableSignal<T> | null | undefined, fallback: T): T => {
  const {state} = useSignal<T | undefined>(signal ?? nothing);
  return signal ? (state as T) : fallback;
};

/** Returns a signal that tells whether a value allows the screen's gesture. A missing value doesn't. */
export const useIsGestureEnabledSignal = <T>(
  signal: ReadableSignal<T>,
  predicate: (value: NonNullable<T>) => boolean,
): ReadableSignal<boolean> =>
  useMemo(
    () =>
      createMemo(() => {
        const value = signal.get();
        return !isNil(value) && predicate(value as NonNullable<T>);
      }),
    [signal, predicate],
  );

/**
 * For `connect`: disposes of the spawned instance when the component unmounts. Only the last callback is
 * called.
 */
export const useDisposeModuleOnUnmountEffect = () => {
  const dispose = useRef<() => void>(undefined);
  useEffect(
    () => () => {
      dispose.current?.();
      dispose.current = undefined;
    },
    [],
  );
  return useMemo(
    () => ({
      addOnDisposeCallback: (callback: () => void) => {
        dispose.current = callback;
      },
    }),
    [],
  );
};
