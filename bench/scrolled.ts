import type {Browser, Page} from 'playwright-core';
import type {Row} from './row';
import {longestTask, traceTasks} from './trace';

/** Speed in points per second, like a fast swipe. */
const SPEED = 3000;
const FROZEN_MS = 50;

/** Returns the longest task in ms while the page is scrolled down and up again. */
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
  const traced = await traceTasks(browser, page, async () => {
    await move(distance);
    await move(-distance);
  });
  return longestTask(traced);
};

export const compareWithFrozen = (longestMs: number): Row => ({
  what: 'the longest task, compared with a frame that looks frozen (ms)',
  ours: longestMs,
  peer: FROZEN_MS,
  ratio: longestMs / FROZEN_MS,
  limit: 1,
});
