import type {Browser, Page} from 'playwright-core';
import type {Row} from './row';
import {median} from './row';
import {longestTask, traceTasks} from './trace';

const SLOWDOWN = 4;
/** Speed in points per second, like a fast swipe. */
const SPEED = 3000;
const FROZEN_MS = 50;

/** Returns the longest task in ms while the page is scrolled down and up again, with a slowed processor. */
export const measureScroll = async (browser: Browser, page: Page, distance: number): Promise<number> => {
  const devTools = await page.context().newCDPSession(page);
  const move = (points: number) =>
    devTools.send('Input.synthesizeScrollGesture', {
      x: 195,
      y: 500,
      yDistance: -points,
      speed: SPEED,
      gestureSourceType: 'mouse',
    });
  // Scroll a little first, so that the page's code is warmed up as after a customer's first touch.
  await move(distance / 4);
  await move(-distance / 4);
  await devTools.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
  const traced = await traceTasks(browser, page, async () => {
    await move(distance);
    await move(-distance);
  });
  return longestTask(traced);
};

export const compareWithFrozen = (longest: readonly number[]): Row => {
  const ours = median(longest);
  return {
    what: 'the longest task, compared with a frame that looks frozen (ms)',
    ours,
    peer: FROZEN_MS,
    ratio: ours / FROZEN_MS,
    limit: 1,
  };
};
