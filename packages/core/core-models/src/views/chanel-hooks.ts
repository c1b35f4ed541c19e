import type {Observable} from '@lmco/core-utils';
import {shallowEqual} from '@lmco/core-utils';
import {useCallback, useMemo, useRef, useSyncExternalStore} from 'react';
import type {Chanel} from '../chanel';
import {afterDrawing} from './hooks';

/** The last value of a channel. */
export const useSubChanel = <T>(source: Chanel<T>): T => {
  const held = useMemo(() => {
    // Held here, since a channel may read its value from a store and so give an equal but new one each time.
    let value = source();
    return {
      read: () => value,
      follow: (onChange: () => void) => {
        const tell = afterDrawing(onChange);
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

/** The last value of a stream, which is made again when the function that makes it is another. */
export const useObservable = <T, Initial = T>(
  initial: Initial,
  makeStream: () => Observable<T>,
): T | Initial => {
  // Outlives its stream, so that a view which makes a new stream on every draw isn't thrown back each time.
  const last = useRef<T | Initial>(initial);
  const follow = useCallback(
    (onChange: () => void) => {
      const tell = afterDrawing(onChange);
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
