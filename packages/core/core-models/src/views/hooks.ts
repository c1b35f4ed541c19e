import {isDrawing} from '@lmco/core-runtime/views';
import {shallowEqual} from '@lmco/core-utils';
import type {DependencyList} from 'react';
import {useCallback, useRef, useSyncExternalStore} from 'react';
import type {ReadableAtom} from '../atom';

/** Keeps the value of an earlier draw for as long as the list stays the same; without a list it takes each new one. */
export const useKept = <T>(make: () => T, deps: DependencyList | undefined): T => {
  const kept = useRef<{readonly value: T; readonly deps: DependencyList | undefined}>(undefined);
  if (kept.current === undefined || deps === undefined || !shallowEqual(kept.current.deps, deps))
    kept.current = {value: make(), deps};
  return kept.current.value;
};

/** React forbids to redraw a view while another one is being drawn; then it hears of the change right after. */
export const afterDrawing = (onChange: () => void) => () => {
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
