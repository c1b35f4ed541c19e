import {setTimeout as sleep} from 'node:timers/promises';
import type {Browser, BrowserContext, Page} from 'playwright-core';
import {scrollLikeFingers, takePhone} from './phone';
import {type Build, CONFIG, openPlace, type Place, type RunningApp, serveApp} from './server';

const LAST_BREATH_MS = 300;

interface Window {
  context: BrowserContext;
  /** Each window has its own URL, so that the browser can reuse compiled scripts and cached images. */
  place: Place;
  /** A page with plain text. While it is open, the browser keeps the process. */
  keeper: Page;
}

export interface LentWindow {
  app: RunningApp;
  context: BrowserContext;
  /** The data that any script on the app's page could read. */
  readStores: () => Promise<[name: string, text: string][]>;
  /** After a failure the state of the window is unknown, so it is closed. */
  giveBack: (isSound: boolean) => Promise<void>;
}

type Seen = Parameters<typeof takePhone>[1];

/**
 * Runs in the page, because other ways take effect too late. The browser's cache keeps the app's code, and
 * the page needs the list of it.
 */
const forgetAll = async () => {
  const code = localStorage.getItem('kept_code');
  localStorage.clear();
  if (code !== null) localStorage.setItem('kept_code', code);
  const databases = await indexedDB.databases();
  await Promise.all(
    databases.map(
      ({name}) =>
        new Promise<void>((resolve, reject) => {
          const deleting = indexedDB.deleteDatabase(name!);
          deleting.onsuccess = () => resolve();
          deleting.onerror = () => reject(deleting.error);
          deleting.onblocked = () => reject(new Error(`${name} is still open`));
        }),
    ),
  );
  for (const name of await caches.keys()) await caches.delete(name);
};

const hasWritten = (keeper: Page) =>
  keeper.evaluate(() => Object.keys(localStorage).some(key => key !== 'kept_code'));

/** Resets everything that a journey can have changed. */
const makeAsNew = async ({context, keeper}: Window) => {
  for (const page of context.pages()) if (page !== keeper) await page.close();
  await context.setOffline(false);
  await context.setGeolocation(null);
  await context.clearPermissions();
  await context.clearCookies();
  // Data that a page has written while closing may reach the browser later.
  do {
    await keeper.evaluate(forgetAll);
    await sleep(LAST_BREATH_MS);
  } while (await hasWritten(keeper));
};

/**
 * Lends browser windows, each with its own server. An app whose scripts have been compiled starts twice as
 * fast, so most journeys reuse the window of an earlier one, after all its data was deleted.
 */
export const createWindows = (browser: Browser, build: Build) => {
  const free: Window[] = [];

  const open = async (seen?: Seen): Promise<Window> => {
    const place = await openPlace(build);
    const context = await takePhone(browser, {baseURL: place.address, ...seen});
    await scrollLikeFingers(context);
    const keeper = await context.newPage();
    await keeper.goto(CONFIG);
    return {context, place, keeper};
  };

  /** With `seen`, which describes what the customer has already seen, a new window is opened. */
  return async (seen?: Seen): Promise<LentWindow> => {
    const window = (!seen && free.pop()) || (await open(seen));
    const {context, place, keeper} = window;
    const app = await serveApp(build, place);
    // On a busy machine the last data may arrive even later.
    while (await hasWritten(keeper)) await keeper.evaluate(forgetAll);
    return {
      app,
      context,
      readStores: async () => {
        const cookies = await context.cookies();
        const stored = await keeper.evaluate(() => Object.entries<string>(localStorage));
        return [...cookies.map(({name, value}): [string, string] => [name, value]), ...stored];
      },
      giveBack: async isSound => {
        // A response that the journey modifies may still be pending.
        for (const changed of [context, ...context.pages()])
          await changed.unrouteAll({behavior: 'ignoreErrors'});
        const leave = async () => {
          await context.close();
          place.close();
        };
        try {
          if (!isSound || seen) return await leave();
          await makeAsNew(window);
          free.push(window);
        } catch (error) {
          await leave();
          throw error;
        } finally {
          await app.close();
        }
      },
    };
  };
};

export type LendWindow = ReturnType<typeof createWindows>;
