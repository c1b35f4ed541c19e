import assert from 'node:assert/strict';
import type {Page} from 'playwright-core';
import type {ServiceControl} from '../control';
import {journey} from '../journey';

/**
 * Events of a whole page or its header. All other events mean that the customer has seen a part of the page.
 */
const OF_PAGES = ['Main Page Viewed', 'Delivery Terms Viewed', 'Product Viewed', 'Cart Viewed'];

journey(
  'parts of a page below the window don’t count as seen in analytics',
  async ({page, service, open}) => {
    // Only the header of each page fits into this window.
    await page.setViewportSize({width: 390, height: 60});
    for (const address of ['/', '/retailer/1', '/restaurants', '/product/10111094', '/cart']) {
      await open(address);
      await page.waitForLoadState('networkidle');
      // Carousels turn, and the late parts of the page load.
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
  },
);

const countEach = (counters: readonly string[]) => {
  const counts = new Map<string, number>();
  for (const counter of counters) counts.set(counter, (counts.get(counter) ?? 0) + 1);
  return counts;
};

/** How often the server has sent each ad of these placements. A repeated request gets the same ads. */
const countGiven = async (service: ServiceControl, isOwn: (placement: string) => boolean) => {
  const asked = [
    ...(await service.requests('GET /vendo/get')).filter(({query}) => isOwn(String(query.placement_id))),
    // In a menu the ads are among the dishes.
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

/**
 * The main page requests these ads even while it is below another page. Ads for its header and the slides are
 * shown only at the next visit.
 */
const OF_MAIN_PAGE = /^(banners-main|hero-banner|onboarding-stories)/;

for (const address of ['/', '/retailer/1', '/restaurants', '/restaurants/901'])
  journey(
    `a customer who scrolls through ${address} sees each ad, and each view is counted once`,
    async traveller => {
      const {page, service, open} = traveller;
      const isOwn = (placement: string) =>
        address === '/' ? placement.startsWith('banners-main') : !OF_MAIN_PAGE.test(placement);
      await open(address);
      // Ads that load late are shown next time.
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
