import type {CDPSession, Page} from 'playwright-core';
import {launchBrowser} from '../e2e/browser';
import {createStoredCart, MAIN_PAGE_TEXT} from '../e2e/home';
import {openMobileBrowser, storeBeforeStart} from '../e2e/mobile-browser';
import {loadBuild, serveApp} from '../e2e/server';
import {buildWeb} from '../scripts/web-build';
import type {Row} from './row';

export const name = 'Memory after long use: stores, products, the cart, search, and back again';

/** Laps after which the app has loaded everything once and filled its caches. */
const FIRST_LAPS = 4;
const LAPS = 10;
/**
 * Number of laps of which the lightest is compared. A lap may end before the previous screen is removed,
 * which can exceed the tolerance. A memory leak also affects the lightest lap.
 */
const COMPARED_LAPS = 3;
const STEP_MS = 300;
/** Allowed difference between two laps. */
const TOLERANCE = 1.02;

const SHOPS = ['Капуста и Ко', 'Сосед Гоша'];
/** Makes photos with a green background fail, because some photos are always missing. */
const MISSING_PHOTOS = 'GET /pictures/*/eef5e6/*';

const lap = async (page: Page) => {
  const button = (label: RegExp) => page.getByRole('button', {name: label}).filter({visible: true});
  const back = async () => {
    await page.goBack();
    await page.waitForTimeout(STEP_MS);
  };
  // The label of a product card also contains its price.
  const card = button(/, цена /).first();
  for (const shop of SHOPS) {
    await page.locator('[data-testid^="Shelf."]').getByText(shop, {exact: true}).first().click();
    const add = button(/^Добавить в корзину/).first();
    await add.waitFor();
    await page.mouse.wheel(0, 3000);
    await page.waitForTimeout(STEP_MS);
    await page.mouse.wheel(0, -3000);
    await page.waitForTimeout(STEP_MS);
    await card.click();
    await page.getByTestId('AddToCartSection').waitFor();
    await page.waitForTimeout(STEP_MS);
    await back();
    await add.click();
    await button(/^Перейти в корзину/)
      .last()
      .click();
    await page.getByTestId('Cart.Counter.Minus').first().click();
    await page.waitForTimeout(STEP_MS);
    await back();
    await back();
    await page.getByText(MAIN_PAGE_TEXT).waitFor();
  }
  await button(/^Найти в магазинах/).click();
  await page.getByRole('searchbox').filter({visible: true}).fill('салат');
  await page.keyboard.press('Enter');
  await card.waitFor();
  await page.waitForTimeout(STEP_MS);
  await back();
  await page.getByText(MAIN_PAGE_TEXT).waitFor();
};

interface Weight {
  kilobytes: number;
  nodes: number;
  listeners: number;
  modules: number;
}

/**
 * Counts running module instances. The runtime keeps them in a map that isn't exported, so the debugger
 * searches all maps of the page.
 */
const countModules = async (devTools: CDPSession): Promise<number> => {
  const {result: map} = await devTools.send('Runtime.evaluate', {expression: 'Map.prototype'});
  const {objects: maps} = await devTools.send('Runtime.queryObjects', {prototypeObjectId: map.objectId!});
  const count = function (this: Map<string, {publicSignal?: unknown} | null>[]) {
    return this.find(known => known.values().next().value?.publicSignal)?.size;
  };
  const {result} = await devTools.send('Runtime.callFunctionOn', {
    objectId: maps.objectId!,
    functionDeclaration: String(count),
    returnByValue: true,
  });
  for (const {objectId} of [map, maps]) await devTools.send('Runtime.releaseObject', {objectId: objectId!});
  return result.value;
};

const weigh = async (devTools: CDPSession): Promise<Weight> => {
  const modules = await countModules(devTools);
  // Objects released by one collection can release others, so it runs several times.
  for (let round = 0; round < 3; round += 1) await devTools.send('HeapProfiler.collectGarbage');
  const {metrics} = await devTools.send('Performance.getMetrics');
  const read = (metric: string) => metrics.find(({name}) => name === metric)?.value ?? Number.NaN;
  return {
    kilobytes: read('JSHeapUsedSize') / 1024,
    nodes: read('Nodes'),
    listeners: read('JSEventListeners'),
    modules,
  };
};

export const run = async (): Promise<Row[]> => {
  await buildWeb();
  const app = await serveApp(await loadBuild());
  // Without the JIT compiler, because compiled code would grow with each lap and look like a memory leak.
  const browser = await launchBrowser({args: ['--js-flags=--jitless']});
  try {
    await app.service.setClock('12:00');
    await app.service.fail(MISSING_PHOTOS, 404);
    const context = await openMobileBrowser(browser);
    await storeBeforeStart(context, await createStoredCart(app.service.address));
    const page = await context.newPage();
    const devTools = await context.newCDPSession(page);
    await devTools.send('Performance.enable');
    await page.goto(app.address);
    await page.getByText(MAIN_PAGE_TEXT).waitFor();
    const weights: Weight[] = [];
    for (let round = 0; round < FIRST_LAPS + LAPS; round += 1) {
      await lap(page);
      weights.push(await weigh(devTools));
    }
    const findLeast = (begin: number, of: keyof Weight) =>
      Math.min(...weights.slice(begin, begin + COMPARED_LAPS).map(weight => weight[of]));
    const compare = (what: string, of: keyof Weight): Row => {
      const [ours, peer] = [findLeast(weights.length - COMPARED_LAPS, of), findLeast(FIRST_LAPS - 1, of)];
      return {
        what: `${what} after ${weights.length} laps, compared with ${FIRST_LAPS}`,
        ours,
        peer,
        ratio: ours / peer,
        limit: TOLERANCE,
      };
    };
    return [
      compare('memory of the page (KB)', 'kilobytes'),
      compare('elements and texts', 'nodes'),
      compare('listeners', 'listeners'),
      compare('running modules', 'modules'),
    ];
  } finally {
    await browser.close();
    await app.close();
  }
};
