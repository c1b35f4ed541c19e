import type {ReadableSignal} from './signals';
import {createReactionWithDeps, disposeReaction} from './signals';

export type StateHolder<T> = {readonly state: ReadableSignal<T>};

const signalOf = <T>(source: ReadableSignal<T> | StateHolder<T>): ReadableSignal<T> =>
  'state' in source ? source.state : source;

/** Resolves with the first current or later value that passes. Never resolves if no value does. */
export function waitUntil<T, Passed extends T>(
  source: ReadableSignal<T> | StateHolder<T>,
  passes: (value: T) => value is Passed,
): Promise<Passed>;
export function waitUntil<T>(
  source: ReadableSignal<T> | StateHolder<T>,
  passes: (value: T) => boolean,
): Promise<T>;
export function waitUntil<T>(
  source: ReadableSignal<T> | StateHolder<T>,
  passes: (value: T) => boolean,
): Promise<T> {
  const signal = signalOf(source);
  return new Promise(resolve => {
    let isOver = false;
    const reaction = createReactionWithDeps(() => {
      if (isOver) return;
      const value = signal.get();
      if (!passes(value)) return;
      isOver = true;
      resolve(value);
      // A reaction can't dispose itself while it runs.
      setTimeout(() => disposeReaction(reaction), 0);
    }, [signal.id]);
  });
}
