import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {useCategoryShowedEvent, useScrollToInitialTaxon} from './hooks';

(globalThis as {IS_REACT_ACT_ENVIRONMENT?: boolean}).IS_REACT_ACT_ENVIRONMENT = true;

const screen = vi.hoisted(() => ({isFocused: true}));
vi.mock('@lmco/smodule-navigation/views', () => ({useIsFocused: () => screen.isFocused}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const pass = (ms: number) => act(async () => vi.advanceTimersByTime(ms));

const Caller = ({use}: {readonly use: () => void}) => {
  use();
  return null;
};

const mount = (use: () => void) => {
  const root = createRoot(document.createElement('div'));
  return {
    // A new function for each render, otherwise React would skip it.
    draw: () => act(async () => root.render(<Caller use={() => use()} />)),
    end: () => act(async () => root.unmount()),
  };
};

it('retries scrolling to a category until the list can, then stops', async () => {
  const scrollTo = vi.fn().mockReturnValueOnce(false).mockReturnValueOnce(false).mockReturnValue(true);
  const never = vi.fn();
  const {draw, end} = mount(() => {
    useScrollToInitialTaxon(4, scrollTo, true);
    useScrollToInitialTaxon(-1, never, true);
  });
  await draw();
  await pass(1400);
  expect(scrollTo).toHaveBeenCalledTimes(2);
  await pass(10_000);
  expect(scrollTo).toHaveBeenCalledTimes(3);
  expect(never).not.toHaveBeenCalled();
  await end();
});

it('reports the visible categories once, if the customer stays on the screen', async () => {
  const dispatch = vi.fn();
  let isReady = false;
  const {draw, end} = mount(() => useCategoryShowedEvent(dispatch, isReady));
  await draw();
  await pass(500);
  isReady = true;
  await draw();
  await pass(50);
  screen.isFocused = false;
  await draw();
  await pass(500);
  expect(dispatch).not.toHaveBeenCalled();
  for (const isFocused of [true, false, true]) {
    screen.isFocused = isFocused;
    await draw();
    await pass(200);
  }
  expect(dispatch).toHaveBeenCalledTimes(1);
  await end();

  const atOnce = vi.fn();
  const other = mount(() => useCategoryShowedEvent(atOnce, true, 0));
  await other.draw();
  await other.draw();
  expect(atOnce).toHaveBeenCalledTimes(1);
  await other.end();
});
