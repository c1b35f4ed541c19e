import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {useCategoryShowedEvent, useScrollToInitialTaxon} from './hooks';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const screen = vi.hoisted(() => ({isFocused: true}));
vi.mock('@lmco/smodule-navigation/views', () => ({useIsFocused: () => screen.isFocused}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const waitMs = (ms: number) => act(async () => vi.advanceTimersByTime(ms));

const Caller = ({use}: {readonly use: () => void}) => {
  use();
  return null;
};

const mountHook = (use: () => void) => {
  const root = createRoot(document.createElement('div'));
  return {
    // A new function for each render, otherwise React would skip it.
    draw: () => act(async () => root.render(<Caller use={() => use()} />)),
    end: () => act(async () => root.unmount()),
  };
};

it('retries scrolling to a category until the list can, then stops', async () => {
  const scrollTo = vi.fn().mockReturnValueOnce(false).mockReturnValueOnce(false).mockReturnValue(true);
  const neverCalled = vi.fn();
  const {draw, end} = mountHook(() => {
    useScrollToInitialTaxon(4, scrollTo, true);
    useScrollToInitialTaxon(-1, neverCalled, true);
  });
  await draw();
  await waitMs(1400);
  expect(scrollTo).toHaveBeenCalledTimes(2);
  await waitMs(10_000);
  expect(scrollTo).toHaveBeenCalledTimes(3);
  expect(neverCalled).not.toHaveBeenCalled();
  await end();
});

it('reports the visible categories once, if the customer stays on the screen', async () => {
  const dispatch = vi.fn();
  let isReady = false;
  const {draw, end} = mountHook(() => useCategoryShowedEvent(dispatch, isReady));
  await draw();
  await waitMs(500);
  isReady = true;
  await draw();
  await waitMs(50);
  screen.isFocused = false;
  await draw();
  await waitMs(500);
  expect(dispatch).not.toHaveBeenCalled();
  for (const isFocused of [true, false, true]) {
    screen.isFocused = isFocused;
    await draw();
    await waitMs(200);
  }
  expect(dispatch).toHaveBeenCalledTimes(1);
  await end();

  const dispatchAtOnce = vi.fn();
  const other = mountHook(() => useCategoryShowedEvent(dispatchAtOnce, true, 0));
  await other.draw();
  await other.draw();
  expect(dispatchAtOnce).toHaveBeenCalledTimes(1);
  await other.end();
});
