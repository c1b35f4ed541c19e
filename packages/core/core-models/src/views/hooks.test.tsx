import {BehaviorSubject, map} from '@lmco/core-utils';
import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {atom} from '../atom';
import {chanel} from '../chanel';
import {useObservable, useSubChanel} from './chanel-hooks';
import {useAtom} from './hooks';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

/** Renders the result of a hook. */
const Show = ({useText}: {useText: () => ReactNode}) => useText();

const host = document.createElement('div');
let root: ReturnType<typeof createRoot>;
const render = (view: ReactNode) => act(() => root.render(view));
beforeEach(() => {
  root = createRoot(host);
});
afterEach(() => act(() => root.unmount()));

it('re-renders a component only when the selected part of an atom changes', () => {
  const cart = atom({items: [1, 2], note: ''});
  let draws = 0;
  const multiply = (by: number) => {
    draws++;
    // Returns a new list on every read, so only its content is compared.
    return ({items}: {items: readonly number[]}) => items.map(item => item * by);
  };
  render(<Show useText={() => useAtom(cart, multiply(1))[0].join()} />);
  act(() => cart.swap(value => ({...value, note: 'x'})));
  expect([host.textContent, draws]).toEqual(['1,2', 1]);
  act(() => cart.swap(value => ({...value, items: [3]})));
  render(<Show useText={() => useAtom(cart, multiply(2))[0].join()} />);
  expect([host.textContent, draws]).toEqual(['6', 3]);
});

it('replaces the selector only when its dependencies change', () => {
  const source = atom(1);
  render(<Show useText={() => useAtom(source, value => value * 2, ['a'])[0]} />);
  render(<Show useText={() => useAtom(source, value => value * 3, ['a'])[0]} />);
  expect(host.textContent).toBe('2');
  render(<Show useText={() => useAtom(source, value => value * 3, ['b'])[0]} />);
  expect(host.textContent).toBe('3');
});

it('observes a channel, even if it returns a new record on each read', () => {
  const stored = chanel({n: 1});
  const fresh = Object.assign((...values: readonly [] | readonly [{n: number}]) => ({...stored(...values)}), {
    subscribe: stored.subscribe,
  });
  stored({n: 2});
  render(<Show useText={() => useSubChanel(fresh).n} />);
  expect(host.textContent).toBe('2');
  act(() => {
    fresh({n: 3});
  });
  expect(host.textContent).toBe('3');
});

it('observes a stream, even if the component creates a new one on each render', () => {
  const subject = new BehaviorSubject(5);
  render(<Show useText={() => useObservable('?', () => subject.pipe(map(value => value + 1)))} />);
  expect(host.textContent).toBe('6');
  act(() => subject.next(6));
  expect(host.textContent).toBe('7');
});
