import {isDrawing} from '@lmco/core-runtime/views';
import type {Observable} from '@lmco/core-utils';
import {shallowEqual} from '@lmco/core-utils';
import type {DependencyList} from 'react';
import {useCallback, useMemo, useRef, useSyncExternalStore} from 'react';
import type {ReadableAtom} from '../atom';
import type {Chanel} from '../chanel';

/** Keeps the value of an earlier draw for as long as the list stays the same; without a list it takes each new one. */
export const useKept = <T>(make: () => T, deps: DependencyList | undefined): T => {
  const kept = useRef<{readonly value: T; readonly deps: DependencyList | undefined}>(undefined);
  if (kept.current === undefined || deps === undefined || !shallowEqual(kept.current.deps, deps))
    kept.current = {value: make(), deps};
  return kept.current.value;
};

/** React forbids to redraw a view while another one is being drawn; then it hears of the change right after. */
const afterDrawing = (onChange: () => void) => () => {
  if (isDrawing()) queueMicrotask(onChange);
  else onChange();
};

export const defaultSelector = <T, S = T>(value: T): S => value as unknown as S;

/**
 * `const [city] = useAtom(address, ({city}) => city)`. The view is drawn again when the selected value, or a field of
 * it, is another. With a list of dependencies the selector is only replaced when that changes.
 */
export const useAtom = <T, S = T>(
  source: ReadableAtom<T>,
  selector: (value: T) => S = defaultSelector,
  deps?: DependencyList,
): readonly [S] => {
  const select = useKept(() => selector, deps);
  const last = useRef<{readonly select: unknown; readonly from: T; readonly selected: S}>(undefined);
  const read = (): S => {
    const from = source.deref();
    const known = last.current;
    if (known && known.select === select && Object.is(known.from, from)) return known.selected;
    const fresh = select(from);
    const selected = known && shallowEqual(known.selected, fresh) ? known.selected : fresh;
    last.current = {select, from, selected};
    return selected;
  };
  const follow = useCallback((onChange: () => void) => source.subscribe(afterDrawing(onChange)), [source]);
  return [useSyncExternalStore(follow, read, read)];
};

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
