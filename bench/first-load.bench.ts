import path from 'node:path';
import {gzipSync} from 'node:zlib';
import type {Browser} from 'playwright-core';
import {launchBrowser} from '../e2e/browser';
import {rememberHome} from '../e2e/home';
import {lay, takePhone} from '../e2e/phone';
import {type Build, loadBuild, serveApp, serveBuild} from '../e2e/server';
import {buildWeb} from '../scripts/web-build';
import {lowerQuartile, type Row} from './row';

export const name = 'First load against an empty app of the same libraries';

const ROUNDS = 15;
const SLOWDOWN = 4;
/** On a busy machine the first load, with nothing warm, takes half a minute. */
const PATIENCE_MS = 60_000;
const EMPTY_BUILD = path.resolve(__dirname, '../build/empty-app');

/**
 * How long the first screen took, against the empty app, when it had nothing to show yet. With the first shelf of shops
 * on it, it may take half as long again.
 */
const FIRST_SCREEN_WITHOUT_SHELVES = 1.65;

/**
 * Notes in the page when the first control that can be pressed stands on the screen, and when the first shelf does. It
 * says so in the console: a test that looks into the page brings a large script of its own, for which our app would wait,
 * and the empty one, ready by then, would not.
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
  /** Paths whose answers had come by then. Pictures come later, and nobody waits for them. */
  answered: readonly string[];
}

interface Load {
  usable: Moment;
  shelf: Moment;
  /** Those that the page had asked for before it was usable, however late this test hears of that. */
  scripts: readonly string[];
}

/** Runs in the page. */
const findMoment = (name: string): Moment => {
  const ms = performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
  const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  const answered = requests.filter(({responseEnd}) => responseEnd > 0 && responseEnd < ms);
  return {ms, answered: answered.map(request => new URL(request.name).pathname)};
};

/** Runs in the page. A late part comes as plain data before it is imported, and isn't needed for the first screen. */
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
  const context = await takePhone(browser);
  try {
    if (home) await lay(context, home);
    const page = await context.newPage();
    await page.addInitScript(watchForFirst);
    const devTools = await context.newCDPSession(page);
    await devTools.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
    const last = home ? 'shelf' : 'usable';
    const isThere = page
      .waitForEvent('console', {predicate: message => message.text() === last, timeout: PATIENCE_MS})
      .catch(() => {
        throw new Error(`${address}: this has not appeared: ${last}`);
      });
    await Promise.all([page.goto(address, {timeout: PATIENCE_MS}), isThere]);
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

  /** The time that the service took for the answers that the page waited for is not the app's. */
  const loadOurs = async () => {
    await ours.service.reset();
    const loaded = await load(browser, ours.address, await rememberHome(ours.service.address));
    const answers = await ours.service.requests();
    const ownTime = ({ms, answered}: Moment) =>
      answers.reduce((left, {path, tookMs = 0}) => (answered.includes(path) ? left - tookMs : left), ms);
    return {scripts: loaded.scripts, usableMs: ownTime(loaded.usable), shelfMs: ownTime(loaded.shelf)};
  };

  try {
    const ourLoads: Awaited<ReturnType<typeof loadOurs>>[] = [];
    const emptyLoads: Load[] = [];
    // The first pair warms up browser and servers, and doesn't count.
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
        what: `time to the first shelf of shops, processor slowed ${SLOWDOWN} times (ms)`,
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
