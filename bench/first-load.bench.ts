import path from 'node:path';
import {gzipSync} from 'node:zlib';
import type {Browser} from 'playwright-core';
import {launchBrowser} from '../e2e/browser';
import {rememberHome} from '../e2e/home';
import {lay, takePhone} from '../e2e/phone';
import {type Build, loadBuild, serveApp, serveBuild} from '../e2e/server';
import {buildWeb} from '../scripts/web-build';
import {median, type Row} from './row';

export const name = 'First load against an empty app of the same libraries';

const ROUNDS = 9;
const SLOWDOWN = 4;
const EMPTY_BUILD = path.resolve(__dirname, '../build/empty-app');

/** Notes in the page when the first control that can be pressed stands on the screen. */
const watchForControl = () => {
  const look = () => {
    const controls = document.querySelectorAll('[role="button"], [role="tab"], [role="link"], button, a');
    const usable = [...controls].some(control => control.getBoundingClientRect().height > 0);
    if (usable) performance.mark('usable');
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
};

interface Load {
  usableMs: number;
  scripts: Set<string>;
}

const load = async (browser: Browser, address: string, home?: readonly [string, string]): Promise<Load> => {
  const context = await takePhone(browser);
  try {
    if (home) await lay(context, home);
    const page = await context.newPage();
    const scripts = new Set<string>();
    page.on('request', request => {
      if (request.resourceType() === 'script') scripts.add(new URL(request.url()).pathname);
    });
    await page.addInitScript(watchForControl);
    const devTools = await context.newCDPSession(page);
    await devTools.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
    await page.goto(address);
    const mark = await page
      .waitForFunction(() => performance.getEntriesByName('usable')[0]?.startTime)
      .catch(() => {
        throw new Error(`${address}: no control to press has appeared`);
      });
    return {usableMs: (await mark.jsonValue()) ?? Number.NaN, scripts};
  } finally {
    await context.close();
  }
};

const compressedKilobytes = (build: Build, scripts: ReadonlySet<string>) =>
  [...scripts].reduce((sum, script) => sum + gzipSync(build.get(script) ?? '').length, 0) / 1024;

export const run = async (): Promise<Row[]> => {
  await buildWeb();
  await buildWeb(EMPTY_BUILD, '/bench/empty-app/index.tsx');
  const [ourBuild, emptyBuild] = await Promise.all([loadBuild(), loadBuild(EMPTY_BUILD)]);
  const ours = await serveApp(ourBuild);
  const empty = await serveBuild(emptyBuild);
  const browser = await launchBrowser();

  /** The time that the service took for its answers is not the app's. */
  const loadOurs = async () => {
    await ours.service.reset();
    const {usableMs, scripts} = await load(browser, ours.address, await rememberHome(ours.service.address));
    const answers = await ours.service.requests();
    return {usableMs: usableMs - answers.reduce((sum, {tookMs = 0}) => sum + tookMs, 0), scripts};
  };

  try {
    const ourLoads: Load[] = [];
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
      ours: median(ourLoads.map(({usableMs}) => usableMs)),
      peer: median(emptyLoads.map(({usableMs}) => usableMs)),
    };
    return [
      {
        what: 'JavaScript until the first screen, compressed (KB)',
        ...kilobytes,
        ratio: kilobytes.ours / kilobytes.peer,
        limit: 1.5,
      },
      {
        what: `time to the first screen, processor slowed ${SLOWDOWN} times (ms)`,
        ...times,
        ratio: times.ours / times.peer,
        limit: 2,
      },
    ];
  } finally {
    await browser.close();
    empty.close();
    await ours.close();
  }
};
