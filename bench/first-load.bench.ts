import path from 'node:path';
import {gzipSync} from 'node:zlib';
import type {Browser} from 'playwright-core';
import {launchBrowser} from '../e2e/browser';
import {createStoredCart} from '../e2e/home';
import {openMobileBrowser, storeBeforeStart} from '../e2e/mobile-browser';
import {type Build, loadBuild, serveApp, serveBuild} from '../e2e/server';
import {buildWeb} from '../scripts/web-build';
import {lowerQuartile, median, type Row} from './row';
import {SLOWDOWN, splitLoad, traceTasks} from './trace';

export const name = 'First load, compared with an empty app that uses the same libraries';

const ROUNDS = 40;
/** On a busy machine, the first load without any cache takes half a minute. */
const LOAD_TIMEOUT_MS = 60_000;
const EMPTY_BUILD = path.resolve(__dirname, '../build/empty-app');

/**
 * The earlier limit: time to the first screen, compared with the empty app, when that screen had no content
 * yet. With the first shelf of stores, it may take half as long again.
 */
const FIRST_SCREEN_WITHOUT_SHELVES = 1.65;

/**
 * Runs in the page: marks the time when the first pressable control and the first shelf are visible, and logs
 * it to the console. Playwright's own checks would load a large script into the page. Our app would have to
 * wait for it, but the empty app would be ready by then.
 */
const watchForFirst = () => {
  const awaited = Object.entries({
    usable: '[role="button"], [role="tab"], [role="link"], button, a',
    shelf: '[data-testid^="Shelf."]',
  });
  const look = () => {
    for (const [name, selector] of awaited) {
      const isDrawn = [...document.querySelectorAll(selector)].some(
        element => element.getBoundingClientRect().height > 0,
      );
      if (!isDrawn || performance.getEntriesByName(name).length > 0) continue;
      performance.mark(name);
      console.info(name);
    }
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
};

/**
 * Runs in the page. Late parts are loaded with `fetch` before they are imported. They aren't needed for the
 * first screen, so they are left out.
 */
const findFirstScripts = () => {
  const usable = performance.getEntriesByName('usable')[0]!.startTime;
  const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  const late = new Set(
    requests.flatMap(({initiatorType, name}) => (initiatorType === 'fetch' ? [name] : [])),
  );
  return requests
    .filter(({startTime, name}) => startTime < usable && !late.has(name))
    .map(({name}) => new URL(name).pathname)
    .filter(path => path.endsWith('.js'));
};

const load = async (browser: Browser, address: string, home?: readonly [string, string]) => {
  const context = await openMobileBrowser(browser);
  try {
    if (home) await storeBeforeStart(context, home);
    const page = await context.newPage();
    await page.addInitScript(watchForFirst);
    const last = home ? 'shelf' : 'usable';
    const traced = await traceTasks(browser, page, async () => {
      const isThere = page
        .waitForEvent('console', {predicate: message => message.text() === last, timeout: LOAD_TIMEOUT_MS})
        .catch(() => {
          throw new Error(`${address}: "${last}" hasn't appeared within ${LOAD_TIMEOUT_MS / 1000} s`);
        });
      await Promise.all([page.goto(address, {timeout: LOAD_TIMEOUT_MS}), isThere]);
    });
    return {
      usable: splitLoad(traced, 'usable'),
      last: splitLoad(traced, last),
      scripts: await page.evaluate(findFirstScripts),
    };
  } finally {
    await context.close();
  }
};

type Load = Awaited<ReturnType<typeof load>>;

const compressedKilobytes = (build: Build, scripts: readonly string[]) =>
  scripts.reduce((sum, script) => sum + gzipSync(build.get(script) ?? '').length, 0) / 1024;

export const run = async (): Promise<Row[]> => {
  await buildWeb();
  await buildWeb(EMPTY_BUILD, '/bench/empty-app/index.tsx');
  const [ourBuild, emptyBuild] = await Promise.all([loadBuild(), loadBuild(EMPTY_BUILD)]);
  const ours = await serveApp(ourBuild);
  const empty = await serveBuild(emptyBuild);
  const browser = await launchBrowser();

  const loadOurs = async () => {
    await ours.service.reset();
    return load(browser, ours.address, await createStoredCart(ours.service.address));
  };

  try {
    const pairs: {ours: Load; peer: Load}[] = [];
    // The first round warms up the browser and the servers, so it isn't counted.
    for (let round = 0; round <= ROUNDS; round += 1) {
      const pair = {ours: await loadOurs(), peer: await load(browser, empty.address)};
      if (round > 0) pairs.push(pair);
    }
    const kilobytes = {
      ours: compressedKilobytes(ourBuild, pairs[0]!.ours.scripts),
      peer: compressedKilobytes(emptyBuild, pairs[0]!.peer.scripts),
    };
    const compareWork = (moment: 'usable' | 'last') => ({
      ours: median(pairs.map(({ours}) => ours[moment].workMs)),
      peer: median(pairs.map(({peer}) => peer.usable.workMs)),
      // Both loads of a pair had the same conditions, so their ratio varies less than the times.
      ratio: median(pairs.map(({ours, peer}) => ours[moment].workMs / peer.usable.workMs)),
    });
    const waiting = {
      ours: lowerQuartile(pairs.map(({ours}) => ours.last.waitingMs)),
      peer: lowerQuartile(pairs.map(({peer}) => peer.last.waitingMs)),
    };
    return [
      {
        what: 'JavaScript until the first screen, compressed (KB)',
        ...kilobytes,
        ratio: kilobytes.ours / kilobytes.peer,
        limit: 1.4,
      },
      {
        what: `work until the first screen, processor slowed ${SLOWDOWN} times (ms)`,
        ...compareWork('usable'),
        limit: 2,
      },
      {
        what: `work until the first shelf of stores, processor slowed ${SLOWDOWN} times (ms)`,
        ...compareWork('last'),
        limit: 1.5 * FIRST_SCREEN_WITHOUT_SHELVES,
      },
      {
        what: 'waiting until the first shelf of stores (ms)',
        ...waiting,
        ratio: waiting.ours / waiting.peer,
        limit: 2.5,
      },
    ];
  } finally {
    await browser.close();
    empty.close();
    await ours.close();
  }
};
