import {setTimeout as sleep} from 'node:timers/promises';
import type {Browser, BrowserContext, Page} from 'playwright-core';
import {scrollLikeFingers, takePhone} from './phone';
import {type Build, CONFIG, openPlace, type Place, type RunningApp, serveApp} from './server';

const LAST_BREATH_MS = 300;

interface Window {
  context: BrowserContext;
  /** Of the window's own: its engine knows scripts by where they came from, and asks for no picture twice. */
  place: Place;
  /** Shows a text alone. While it is open, the engine stays. */
  keeper: Page;
}

export interface LentWindow {
  app: RunningApp;
  context: BrowserContext;
  /** What any script of the app's page could read. */
  readStores: () => Promise<[name: string, text: string][]>;
  /** Where something went wrong, nobody knows what is left: that window is closed. */
  giveBack: (isSound: boolean) => Promise<void>;
}

type Seen = Parameters<typeof takePhone>[1];

/** In the page, as nothing else is heard there in time. The browser keeps the app's code, and the page knows which. */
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

/** All that a journey can have changed. */
const makeAsNew = async ({context, keeper}: Window) => {
  for (const page of context.pages()) if (page !== keeper) await page.close();
  await context.setOffline(false);
  await context.setGeolocation(null);
  await context.clearPermissions();
  await context.clearCookies();
  // What a page has written with its last breath may reach the browser after that.
  do {
    await keeper.evaluate(forgetAll);
    await sleep(LAST_BREATH_MS);
  } while (await hasWritten(keeper));
};

/**
 * Lends windows of a browser, each with a service of its own. An engine that has read the app's scripts once starts it in
 * half the time, so most journeys go on in the window of an earlier one, with nothing of that left in it.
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

  /** With `seen`, what the customer has seen before, it is a new window of their own. */
  return async (seen?: Seen): Promise<LentWindow> => {
    const window = (!seen && free.pop()) || (await open(seen));
    const {context, place, keeper} = window;
    const app = await serveApp(build, place);
    // On a busy machine the last breath took longer.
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
        // An answer that the journey changes may be on its way.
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
