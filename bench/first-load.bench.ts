import path from 'node:path';
import {gzipSync} from 'node:zlib';
import type {Browser} from 'playwright-core';
import {launchBrowser} from '../e2e/browser';
import {createStoredCart} from '../e2e/home';
import {openMobileBrowser, storeBeforeStart} from '../e2e/mobile-browser';
import {type Build, loadBuild, serveApp, serveBuild} from '../e2e/server';
import {buildWeb} from '../scripts/web-build';
import {lowerQuartile, type Row} from './row';
import {SLOWDOWN} from './trace';

export const name = 'First load, compared with an empty app that uses the same libraries';

const ROUNDS = 15;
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

interface Moment {
  ms: number;
  /** Paths of requests that had a response by then. Images load later and don't matter. */
  respondedPaths: readonly string[];
}

interface Load {
  usable: Moment;
  shelf: Moment;
  /** Scripts that the page had requested before it was usable, even if this test learns of that later. */
  scripts: readonly string[];
}

/** Runs in the page. */
const findMoment = (name: string): Moment => {
  const ms = performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
  const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  const respondedPaths = requests.filter(({responseEnd}) => responseEnd > 0 && responseEnd < ms);
  return {ms, respondedPaths: respondedPaths.map(request => new URL(request.name).pathname)};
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

const load = async (browser: Browser, address: string, home?: readonly [string, string]): Promise<Load> => {
  const context = await openMobileBrowser(browser);
  try {
    if (home) await storeBeforeStart(context, home);
    const page = await context.newPage();
    await page.addInitScript(watchForFirst);
    const devTools = await context.newCDPSession(page);
    await devTools.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
    const last = home ? 'shelf' : 'usable';
    const isThere = page
      .waitForEvent('console', {predicate: message => message.text() === last, timeout: LOAD_TIMEOUT_MS})
      .catch(() => {
        throw new Error(`${address}: "${last}" hasn't appeared within ${LOAD_TIMEOUT_MS / 1000} s`);
      });
    await Promise.all([page.goto(address, {timeout: LOAD_TIMEOUT_MS}), isThere]);
    return {
      usable: await page.evaluate(findMoment, 'usable'),
      shelf: await page.evaluate(findMoment, 'shelf'),
      scripts: await page.evaluate(findFirstScripts),
    };
  } finally {
    await context.close();
  }
};

const compressedKilobytes = (build: Build, scripts: readonly string[]) =>
  scripts.reduce((sum, script) => sum + gzipSync(build.get(script) ?? '').length, 0) / 1024;

export const run = async (): Promise<Row[]> => {
  await buildWeb();
  await buildWeb(EMPTY_BUILD, '/bench/empty-app/index.tsx');
  const [ourBuild, emptyBuild] = await Promise.all([loadBuild(), loadBuild(EMPTY_BUILD)]);
  const ours = await serveApp(ourBuild);
  const empty = await serveBuild(emptyBuild);
  const browser = await launchBrowser();

  /** Loads our app and subtracts the time that the local service took for its responses. */
  const loadOurs = async () => {
    await ours.service.reset();
    const loaded = await load(browser, ours.address, await createStoredCart(ours.service.address));
    const requests = await ours.service.requests();
    const ownTime = ({ms, respondedPaths}: Moment) =>
      requests.reduce(
        (left, {path, tookMs = 0}) => (respondedPaths.includes(path) ? left - tookMs : left),
        ms,
      );
    return {scripts: loaded.scripts, usableMs: ownTime(loaded.usable), shelfMs: ownTime(loaded.shelf)};
  };

  try {
    const ourLoads: Awaited<ReturnType<typeof loadOurs>>[] = [];
    const emptyLoads: Load[] = [];
    // The first round warms up the browser and the servers, so it isn't counted.
    for (let round = 0; round <= ROUNDS; round += 1) {
      const pair = [await loadOurs(), await load(browser, empty.address)] as const;
      if (round === 0) continue;
      ourLoads.push(pair[0]);
      emptyLoads.push(pair[1]);
    }
    const kilobytes = {
      ours: compressedKilobytes(ourBuild, ourLoads[0]!.scripts),
      peer: compressedKilobytes(emptyBuild, emptyLoads[0]!.scripts),
    };
    const times = {
      ours: lowerQuartile(ourLoads.map(({usableMs}) => usableMs)),
      peer: lowerQuartile(emptyLoads.map(({usable}) => usable.ms)),
    };
    const shelfMs = lowerQuartile(ourLoads.map(load => load.shelfMs));
    return [
      {
        what: 'JavaScript until the first screen, compressed (KB)',
        ...kilobytes,
        ratio: kilobytes.ours / kilobytes.peer,
        limit: 1.4,
      },
      {
        what: `time to the first screen, processor slowed ${SLOWDOWN} times (ms)`,
        ...times,
        ratio: times.ours / times.peer,
        limit: 2,
      },
      {
        what: `time to the first shelf of stores, processor slowed ${SLOWDOWN} times (ms)`,
        ours: shelfMs,
        peer: times.peer,
        ratio: shelfMs / times.peer,
        limit: 1.5 * FIRST_SCREEN_WITHOUT_SHELVES,
      },
    ];
  } finally {
    await browser.close();
    empty.close();
    await ours.close();
  }
};
