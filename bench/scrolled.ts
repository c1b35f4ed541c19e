import type {Browser, Page} from 'playwright-core';
import type {Row} from './row';
import {median} from './row';
import {longestTask, traceTasks} from './trace';

const SLOWDOWN = 4;
/** Points in a second: a finger in a hurry. */
const SPEED = 3000;
const FROZEN_MS = 50;

/** The longest task while the page is scrolled down and up again, in milliseconds of a slowed processor. */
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
  // The first part warms up the page's code, as the first touch of a customer does.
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
    what: 'the longest task, against a frame that looks frozen (ms)',
    ours,
    peer: FROZEN_MS,
    ratio: ours / FROZEN_MS,
    limit: 1,
  };
};
