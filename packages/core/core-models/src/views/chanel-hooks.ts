import type {Observable} from '@lmco/core-utils';
import {shallowEqual} from '@lmco/core-utils';
import {useCallback, useMemo, useRef, useSyncExternalStore} from 'react';
import type {Chanel} from '../chanel';
import {runAfterRender} from './hooks';

/** Returns the current value of a channel, and re-renders the component when it changes. */
export const useSubChanel = <T>(source: Chanel<T>): T => {
  const cachedSource = useMemo(() => {
    // Cached here, because a channel may read its value from storage and return an equal but new object each
    // time.
    let value = source();
    return {
      read: () => value,
      subscribe: (onChange: () => void) => {
        const rerender = runAfterRender(onChange);
        const present = source();
        if (!shallowEqual(present, value)) value = present;
        return source.subscribe(next => {
          value = next;
          rerender();
        });
      },
    };
  }, [source]);
  return useSyncExternalStore(cachedSource.subscribe, cachedSource.read, cachedSource.read);
};

/** Returns the latest value of a stream. The stream is created again if `makeStream` changes. */
export const useObservable = <T, Initial = T>(
  initial: Initial,
  makeStream: () => Observable<T>,
): T | Initial => {
  // Kept when the stream changes. Otherwise a component that creates a new stream on each render would reset
  // to the initial value.
  const last = useRef<T | Initial>(initial);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const rerender = runAfterRender(onChange);
      return makeStream().subscribe(value => {
        last.current = value;
        rerender();
      });
    },
    [makeStream],
  );
  const read = () => last.current;
  return useSyncExternalStore(subscribe, read, read);
};
