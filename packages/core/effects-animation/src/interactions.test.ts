import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {runAfterInteractionsWithTimeout, startInteraction} from '../index';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** Duration of two frames in ms. A transition that was just requested starts within them. */
const FRAMES = 40;

it('runs the task soon if no transition is running', () => {
  const task = vi.fn();
  runAfterInteractionsWithTimeout(task);
  expect(task).not.toHaveBeenCalled();
  vi.advanceTimersByTime(FRAMES);
  expect(task).toHaveBeenCalledOnce();
});

it('waits for a transition, even if it starts with the next frame', () => {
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

it('runs the task once when the time is up, and never if it is cancelled', () => {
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
