import {describe, expect, it, vi} from 'vitest';
import {absorbChanel, chanel, lensChanel, memoChanel, publishChanel, readonlyChanel} from './chanel';

describe('a channel', () => {
  it('reads without an argument and publishes with one', () => {
    const visible = chanel(false);
    const read = readonlyChanel(visible) as (value?: boolean) => boolean;
    const listener = vi.fn();
    const stop = visible.subscribe(listener);
    expect([visible(), visible(true), read(false), visible()]).toEqual([false, true, true, true]);
    stop();
    visible(false);
    expect(listener.mock.calls).toEqual([[true]]);
  });

  it('publishes `undefined` as a value', () => {
    const token = chanel<string | undefined>('x');
    token(undefined);
    expect(token()).toBeUndefined();
  });

  it('can keep its value in a custom cell', () => {
    const stored = {value: 'stored'};
    const cell = (...values: readonly [] | readonly [string]) => {
      if (values.length === 1) stored.value = values[0];
      return stored.value;
    };
    const published = publishChanel(cell);
    const listener = vi.fn();
    published.subscribe(listener);
    expect([published(), published('new'), stored.value]).toEqual(['stored', 'new', 'new']);
    expect(listener).toHaveBeenCalledWith('new');
  });

  it('can be narrowed to a field, combined with others and limited to real changes', () => {
    const settings = chanel({dark: false, size: 1});
    const dark = memoChanel(lensChanel(settings, 'dark'));
    const all = absorbChanel({dark, settings});
    const [onDark, onAll] = [vi.fn(), vi.fn()];
    dark.subscribe(onDark);
    all.subscribe(onAll);
    settings({dark: false, size: 2});
    dark(true);
    expect(settings()).toEqual({dark: true, size: 2});
    expect(onDark.mock.calls).toEqual([[true]]);
    expect(onAll).toHaveBeenLastCalledWith({dark: true, settings: {dark: true, size: 2}});
  });
});
