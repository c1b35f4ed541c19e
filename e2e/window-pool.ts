import {setTimeout as sleep} from 'node:timers/promises';
import type {Browser, BrowserContext, Page} from 'playwright-core';
import {addScrollPadding, openMobileBrowser} from './mobile-browser';
import {
  type Build,
  CONFIG_PATH,
  openReusableServers,
  type ReusableServers,
  type RunningApp,
  serveApp,
} from './server';

const LATE_WRITE_MS = 300;

interface Window {
  context: BrowserContext;
  /** Each window has its own URL, so that the browser can reuse compiled scripts and cached images. */
  servers: ReusableServers;
  /** A page with plain text. While it is open, the browser keeps the process. */
  idlePage: Page;
}

export interface BorrowedWindow {
  app: RunningApp;
  context: BrowserContext;
  /** The data that any script on the app's page could read. */
  readStorage: () => Promise<[name: string, text: string][]>;
  /** After a failure the state of the window is unknown, so it is closed. */
  release: (isReusable: boolean) => Promise<void>;
}

type HintOptions = Parameters<typeof openMobileBrowser>[1];

/**
 * Runs in the page, because other ways take effect too late. The browser's cache keeps the app's code, and
 * the page needs the list of it.
 */
const clearStorage = async () => {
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
          deleting.onblocked = () =>
            reject(new Error(`The database ${name} can't be deleted, because a page still uses it`));
        }),
    ),
  );
  for (const name of await caches.keys()) await caches.delete(name);
};

const hasStoredData = (idlePage: Page) =>
  idlePage.evaluate(() => Object.keys(localStorage).some(key => key !== 'kept_code'));

/** Whether the journey has changed the window's clock. Playwright can't restore it. */
const hasOwnClock = (idlePage: Page) => idlePage.evaluate(() => '__pwClock' in globalThis);

/** Resets everything that a journey can have changed. */
const resetWindow = async ({context, idlePage}: Window) => {
  for (const page of context.pages()) if (page !== idlePage) await page.close();
  await context.setOffline(false);
  await context.setGeolocation(null);
  await context.clearPermissions();
  await context.clearCookies();
  // Data that a page has written while closing may reach the browser later.
  do {
    await idlePage.evaluate(clearStorage);
    await sleep(LATE_WRITE_MS);
  } while (await hasStoredData(idlePage));
};

/**
 * Lends browser windows, each with its own server. An app whose scripts have been compiled starts twice as
 * fast, so most journeys reuse the window of an earlier one, after all its data was deleted.
 */
export const createWindowPool = (browser: Browser, build: Build) => {
  const free: Window[] = [];

  const open = async (hintOptions?: HintOptions): Promise<Window> => {
    const servers = await openReusableServers(build);
    const context = await openMobileBrowser(browser, {baseURL: servers.address, ...hintOptions});
    await addScrollPadding(context);
    const idlePage = await context.newPage();
    await idlePage.goto(CONFIG_PATH);
    return {context, servers, idlePage};
  };

  /** With `hintOptions`, which describes what the customer has already seen, a new window is opened. */
  return async (hintOptions?: HintOptions): Promise<BorrowedWindow> => {
    const window = (!hintOptions && free.pop()) || (await open(hintOptions));
    const {context, servers, idlePage} = window;
    const app = await serveApp(build, servers);
    // On a busy machine the last data may arrive even later.
    while (await hasStoredData(idlePage)) await idlePage.evaluate(clearStorage);
    return {
      app,
      context,
      readStorage: async () => {
        const cookies = await context.cookies();
        const stored = await idlePage.evaluate(() => Object.entries<string>(localStorage));
        return [...cookies.map(({name, value}): [string, string] => [name, value]), ...stored];
      },
      release: async isReusable => {
        // A response that the journey modifies may still be pending.
        for (const changed of [context, ...context.pages()])
          await changed.unrouteAll({behavior: 'ignoreErrors'});
        const closeWindow = async () => {
          await context.close();
          servers.close();
        };
        try {
          if (!isReusable || hintOptions || (await hasOwnClock(idlePage))) return await closeWindow();
          await resetWindow(window);
          free.push(window);
        } catch (error) {
          await closeWindow();
          throw error;
        } finally {
          await app.close();
        }
      },
    };
  };
};

export type BorrowWindow = ReturnType<typeof createWindowPool>;
