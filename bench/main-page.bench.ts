import type {Browser} from 'playwright-core';
import {launchBrowser} from '../e2e/browser';
import {MAIN_PAGE, rememberHome} from '../e2e/home';
import {lay, takePhone} from '../e2e/phone';
import {loadBuild, type RunningApp, serveApp} from '../e2e/server';
import {buildWeb} from '../scripts/web-build';
import {findLongestTask} from './longest-task';
import {median, type Row} from './row';

export const name = 'The main page, scrolled with the processor slowed 4 times';

const ROUNDS = 7;
const SLOWDOWN = 4;
/** Points, and points in a second: from the first shelf to the last, by a finger in a hurry. */
const DISTANCE = 2200;
const SPEED = 3000;
const FROZEN_MS = 50;
/** In which the app fetches what it needs beside the page. */
const START_MS = 3000;

const scroll = async (browser: Browser, {address, service}: RunningApp) => {
  await service.reset();
  const context = await takePhone(browser);
  try {
    await lay(context, await rememberHome(service.address));
    const page = await context.newPage();
    await page.goto(address);
    await page.getByText(MAIN_PAGE).waitFor();
    await page.waitForTimeout(START_MS);
    const devTools = await context.newCDPSession(page);
    const move = (distance: number) =>
      devTools.send('Input.synthesizeScrollGesture', {
        x: 195,
        y: 500,
        yDistance: -distance,
        speed: SPEED,
        gestureSourceType: 'mouse',
      });
    // The first shelves warm up the page's code, as the first touch of a customer does.
    await move(DISTANCE / 4);
    await move(-DISTANCE / 4);
    await devTools.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
    await browser.startTracing(page, {categories: ['toplevel']});
    await move(DISTANCE);
    await move(-DISTANCE);
    return findLongestTask(await browser.stopTracing());
  } finally {
    await context.close();
  }
};

export const run = async (): Promise<Row[]> => {
  await buildWeb();
  const app = await serveApp(await loadBuild());
  const browser = await launchBrowser();
  const longest: number[] = [];
  try {
    for (let round = 0; round < ROUNDS; round += 1) longest.push(await scroll(browser, app));
  } finally {
    await browser.close();
    await app.close();
  }
  const ours = median(longest);
  return [
    {
      what: 'the longest task, against a frame that looks frozen (ms)',
      ours,
      peer: FROZEN_MS,
      ratio: ours / FROZEN_MS,
      limit: 1,
    },
  ];
};
