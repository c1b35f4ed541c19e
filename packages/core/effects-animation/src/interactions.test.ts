import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {runAfterInteractionsWithTimeout, startInteraction} from '../index';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** Two frames, after which a transition that was just asked for would have begun. */
const FRAMES = 40;

it('runs soon when nothing moves', () => {
  const task = vi.fn();
  runAfterInteractionsWithTimeout(task);
  expect(task).not.toHaveBeenCalled();
  vi.advanceTimersByTime(FRAMES);
  expect(task).toHaveBeenCalledOnce();
});

it('waits for a transition, also for one that begins with the next frame', () => {
  const task = vi.fn();
  runAfterInteractionsWithTimeout(task);
  const end = startInteraction();
  const endOther = startInteraction();
  vi.advanceTimersByTime(300);
  end();
  end();
  vi.advanceTimersByTime(FRAMES);
  expect(task).not.toHaveBeenCalled();
  endOther();
  vi.advanceTimersByTime(FRAMES);
  expect(task).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(1000);
  expect(task).toHaveBeenCalledOnce();
});

it('waits no longer than its time, once, and not at all when cancelled', () => {
  const end = startInteraction();
  const task = vi.fn();
  const cancelled = vi.fn();
  runAfterInteractionsWithTimeout(task);
  runAfterInteractionsWithTimeout(cancelled).cancel();
  vi.advanceTimersByTime(699);
  expect(task).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  end();
  vi.advanceTimersByTime(1000);
  expect(task).toHaveBeenCalledOnce();
  expect(cancelled).not.toHaveBeenCalled();
});
