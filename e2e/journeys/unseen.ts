import assert from 'node:assert/strict';
import type {Page} from 'playwright-core';
import type {ServiceControl} from '../control';
import {journey} from '../journey';

/** They tell of a page as a whole, or of its head. All others say that somebody has seen a part of it. */
const OF_PAGES = ['Main Page Viewed', 'Delivery Terms Viewed', 'Product Viewed', 'Cart Viewed'];

journey('what lies below the window counts as seen by nobody', async ({page, service, open}) => {
  // It ends within the header of each page.
  await page.setViewportSize({width: 390, height: 60});
  for (const address of ['/', '/retailer/1', '/restaurants', '/product/10111094', '/cart']) {
    await open(address);
    await page.waitForLoadState('networkidle');
    // Carousels turn, and late parts of the page come.
    await page.waitForTimeout(7000);
  }
  type Entry = {event?: string};
  const told = (await service.requests('POST /analytics'))
    .flatMap(({body}) => (body as {batch: Entry[]} | null)?.batch ?? [])
    .flatMap(({event = ''}) =>
      / (Viewed|View|Seen)$/.test(event) && !OF_PAGES.includes(event) ? [event] : [],
    );
  assert.deepEqual([...new Set(told)], []);
  assert.deepEqual(await service.requests('GET /ad_tracker/seen/*'), []);
});

const countEach = (counters: readonly string[]) => {
  const counts = new Map<string, number>();
  for (const counter of counters) counts.set(counter, (counts.get(counter) ?? 0) + 1);
  return counts;
};

/** How often each advertisement of these places has been given out: whoever asks again gets the same ones. */
const countGiven = async (service: ServiceControl, isOwn: (placement: string) => boolean) => {
  const asked = [
    ...(await service.requests('GET /vendo/get')).filter(({query}) => isOwn(String(query.placement_id))),
    // In a menu they stand among the dishes.
    ...(await service.requests('GET /restaurants/*/departments')),
  ].filter(({headers}) => headers.referer);
  const answers = asked.map(async ({path, query}) => {
    const sent = new URLSearchParams(query as Record<string, string>);
    return (await fetch(`${service.address}${path}?${sent}`)).text();
  });
  return countEach((await Promise.all(answers)).join().match(/\/ad_tracker\/seen\/[\w-]+/g) ?? []);
};

const countSeen = async (service: ServiceControl) =>
  countEach((await service.requests('GET /ad_tracker/seen/*')).map(({path}) => path));

const readThrough = async (page: Page) => {
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, -100_000);
  for (let last = -1, now = 0; now > last; ) {
    last = now;
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(400);
    now = await page.evaluate(() =>
      [...document.querySelectorAll('div')].reduce((sum, {scrollTop}) => sum + scrollTop, 0),
    );
  }
};

/** The main page asks for them, also while it lies beneath another one. Its head and the slides find room with the next visit. */
const OF_MAIN_PAGE = /^(banners-main|hero-banner|onboarding-stories)/;

for (const address of ['/', '/retailer/1', '/restaurants', '/restaurants/901'])
  journey(
    `whoever reads ${address} to its end has seen each advertisement, and none twice`,
    async traveller => {
      const {page, service, open} = traveller;
      const isOwn = (placement: string) =>
        address === '/' ? placement.startsWith('banners-main') : !OF_MAIN_PAGE.test(placement);
      await open(address);
      // What comes late is there the next time.
      for (let isWhole = false; !isWhole; ) {
        await readThrough(page);
        const [given, seen] = [await countGiven(service, isOwn), await countSeen(service)];
        isWhole = given.size > 0 && [...given.keys()].every(counter => seen.has(counter));
      }
      await readThrough(page);
      const given = await countGiven(service, isOwn);
      const again = [...(await countSeen(service))].filter(
        ([counter, count]) => count > (given.get(counter) ?? 0),
      );
      assert.deepEqual(again, []);
    },
  );
