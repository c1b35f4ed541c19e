import type {Browser, Page} from 'playwright-core';
import {launchBrowser} from '../e2e/browser';
import {openMobileBrowser} from '../e2e/mobile-browser';
import {loadBuild, serveBuild} from '../e2e/server';
import {buildGallery, GALLERY_BUILD} from '../scripts/web-build';
import {lowerQuartile, median, type Row} from './row';
import {compareWithFrozen} from './scrolled';
import {longestTask, SLOWDOWN, traceTasks} from './trace';

export const name = 'A list of 2,000 products, scrolled on a phone that is 4 times slower';

const ROUNDS = 7;
/** Distance in points and speed in points per second, like a fast swipe. */
const DISTANCE = 20_000;
const SPEED = 3000;

/** Counts all frames, and those in which a part of the list is blank. */
const watchForBlanks = (page: Page) =>
  page.evaluate(() => {
    const list = document.querySelector('[data-testid="products"]')!.getBoundingClientRect();
    const places = [list.top + 1, (list.top + list.bottom) / 2, list.bottom - 1];
    const hasRow = (y: number) =>
      document.elementFromPoint(list.left + list.width / 4, y)?.closest('[data-testid="product"]');
    const seen = {frames: 0, blanks: 0};
    const look = () => {
      seen.frames += 1;
      if (!places.every(hasRow)) seen.blanks += 1;
      requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
    Object.assign(window, {seen});
  });

const scroll = async (browser: Browser, address: string) => {
  const context = await openMobileBrowser(browser);
  try {
    const page = await context.newPage();
    await page.goto(address);
    await page.getByTestId('product').first().waitFor();
    const devTools = await context.newCDPSession(page);
    const move = (distance: number) =>
      devTools.send('Input.synthesizeScrollGesture', {
        x: 195,
        y: 450,
        yDistance: -distance,
        speed: SPEED,
        gestureSourceType: 'mouse',
      });
    // Scroll a little first, so that the page's code is warmed up as after a customer's first touch.
    await move(DISTANCE / 4);
    const longestMs = longestTask(await traceTasks(browser, page, () => move(DISTANCE)));
    // Parts stay blank if the page is too slow for the scrolling, so here the browser must really slow it down.
    await devTools.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
    await watchForBlanks(page);
    await move(DISTANCE);
    const seen = await page.evaluate(
      () => (window as unknown as {seen: {frames: number; blanks: number}}).seen,
    );
    return {longestMs, ...seen};
  } finally {
    await context.close();
  }
};

type Scrolled = Awaited<ReturnType<typeof scroll>>;

export const run = async (): Promise<Row[]> => {
  await buildGallery();
  const gallery = await serveBuild(await loadBuild(GALLERY_BUILD));
  const browser = await launchBrowser();
  const ours: Scrolled[] = [];
  const bare: Scrolled[] = [];
  try {
    for (let round = 0; round < ROUNDS; round += 1) {
      ours.push(await scroll(browser, `${gallery.address}/?family=products`));
      bare.push(await scroll(browser, `${gallery.address}/?family=bare-products`));
    }
  } finally {
    await browser.close();
    gallery.close();
  }
  const longest = lowerQuartile(ours.map(({longestMs}) => longestMs));
  const barest = lowerQuartile(bare.map(({longestMs}) => longestMs));
  const frames = median(ours.map(scrolled => scrolled.frames));
  const blanks = median(ours.map(scrolled => scrolled.blanks));
  return [
    compareWithFrozen(longest),
    {
      what: 'the longest task, compared with rows of plain components (ms)',
      ours: longest,
      peer: barest,
      ratio: longest / barest,
      limit: 1.25,
    },
    {
      what: 'frames with a blank part, compared with all frames',
      ours: blanks,
      peer: frames,
      ratio: blanks / frames,
      limit: 0,
    },
  ];
};
