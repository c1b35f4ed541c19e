import type {Browser} from 'playwright-core';
import {launchBrowser} from '../e2e/browser';
import {fillCart} from '../e2e/goods';
import {createStoredCart} from '../e2e/home';
import {openMobileBrowser, storeBeforeStart} from '../e2e/mobile-browser';
import {loadBuild, type RunningApp, serveApp} from '../e2e/server';
import {buildWeb} from '../scripts/web-build';
import {lowerQuartile, type Row} from './row';
import {compareWithFrozen, measureScroll} from './scrolled';

export const name = 'A cart of 100 lines, scrolled on a phone that is 4 times slower';

const ROUNDS = 7;
const LINES = {retailerId: 3, storeId: 301, count: 100};
/** Distance in points from the first line to the last. */
const DISTANCE = 7000;
/** Time in ms for the app to load what it needs in the background. */
const START_MS = 3000;

const scroll = async (browser: Browser, {address, service}: RunningApp) => {
  await service.reset();
  const context = await openMobileBrowser(browser);
  try {
    const home = await createStoredCart(service.address);
    await fillCart(service.address, home[1], LINES);
    await storeBeforeStart(context, home);
    const page = await context.newPage();
    await page.goto(`${address}/cart`);
    await page.getByText('К оформлению').first().waitFor();
    await page.waitForTimeout(START_MS);
    return await measureScroll(browser, page, DISTANCE);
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
  return [compareWithFrozen(lowerQuartile(longest))];
};
