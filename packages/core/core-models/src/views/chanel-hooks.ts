import type {Observable} from '@lmco/core-utils';
import {shallowEqual} from '@lmco/core-utils';
import {useCallback, useMemo, useRef, useSyncExternalStore} from 'react';
import type {Chanel} from '../chanel';
import {runAfterRender} from './hooks';

/** Returns the current value of a channel, and re-renders the component when it changes. */
export const useSubChanel = <T>(source: Chanel<T>): T => {
  const held = useMemo(() => {
    // Cached here, because a channel may read its value from storage and return an equal but new object each
    // time.
    let value = source();
    return {
      read: () => value,
      follow: (onChange: () => void) => {
        const tell = runAfterRender(onChange);
        const present = source();
        if (!shallowEqual(present, value)) value = present;
        return source.subscribe(next => {
          value = next;
          tell();
        });
      },
    };
  }, [source]);
  return useSyncExternalStore(held.follow, held.read, held.read);
};

/** Returns the latest value of a stream. The stream is created again if `makeStream` changes. */
export const useObservable = <T, Initial = T>(
  initial: Initial,
  makeStream: () => Observable<T>,
): T | Initial => {
  // Kept when the stream changes. Otherwise a component that creates a new stream on each render would reset
  // to the initial value.
  const last = useRef<T | Initial>(initial);
  const follow = useCallback(
    (onChange: () => void) => {
      const tell = runAfterRender(onChange);
      return makeStream().subscribe(value => {
        last.current = value;
        tell();
      });
    },
    [makeStream],
  );
  const read = () => last.current;
  return useSyncExternalStore(follow, read, read);
};
