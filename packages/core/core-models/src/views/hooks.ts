import {isRendering} from '@lmco/core-runtime/views';
import {shallowEqual} from '@lmco/core-utils';
import type {DependencyList} from 'react';
import {useCallback, useRef, useSyncExternalStore} from 'react';
import type {ReadableAtom} from '../atom';

/**
 * Keeps the value of an earlier render while `deps` stay the same. Without `deps`, it takes the new value
 * each time.
 */
export const useStableValue = <T>(make: () => T, deps: DependencyList | undefined): T => {
  const kept = useRef<{readonly value: T; readonly deps: DependencyList | undefined}>(undefined);
  if (kept.current === undefined || deps === undefined || !shallowEqual(kept.current.deps, deps))
    kept.current = {value: make(), deps};
  return kept.current.value;
};

/**
 * React forbids state updates while another component renders, so the change is then reported right
 * afterwards.
 */
export const runAfterRender = (onChange: () => void) => () => {
  if (isRendering()) queueMicrotask(onChange);
  else onChange();
};

export const defaultSelector = <T, S = T>(value: T): S => value as unknown as S;

/**
 * Reads an atom: `const [city] = useAtom(address, ({city}) => city)`. The component re-renders when the
 * selected value or one of its fields changes. With `deps`, the selector is replaced only when they change.
 */
export const useAtom = <T, S = T>(
  source: ReadableAtom<T>,
  selector: (value: T) => S = defaultSelector,
  deps?: DependencyList,
): readonly [S] => {
  const select = useStableValue(() => selector, deps);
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
  const subscribe = useCallback(
    (onChange: () => void) => source.subscribe(runAfterRender(onChange)),
    [source],
  );
  return [useSyncExternalStore(subscribe, read, read)];
};
