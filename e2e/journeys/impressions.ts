import assert from 'node:assert/strict';
import type {Page} from 'playwright-core';
import type {ServiceControl} from '../control';
import {journey} from '../journey';

/**
 * Events of a whole page or its header. All other events mean that the customer has seen a part of the page.
 */
const PAGE_EVENTS = ['Cart Viewed', 'Delivery Terms Viewed', 'Main Page Viewed', 'Product Viewed'];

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
    const impressions = (await service.requests('POST /analytics'))
      .flatMap(({body}) => (body as {batch: Entry[]} | null)?.batch ?? [])
      .flatMap(({event = ''}) => (/ (Viewed|View|Seen)$/.test(event) ? [event] : []));
    assert.deepEqual([...new Set(impressions)].sort(), PAGE_EVENTS);
    assert.deepEqual(await service.requests('GET /ad_tracker/seen/*'), []);
  },
);

const countEach = (counters: readonly string[]) => {
  const counts = new Map<string, number>();
  for (const counter of counters) counts.set(counter, (counts.get(counter) ?? 0) + 1);
  return counts;
};

/** How often the server has sent each ad of these placements. A repeated request gets the same ads. */
const countSentAds = async (service: ServiceControl, isOwn: (placement: string) => boolean) => {
  const requests = [
    ...(await service.requests('GET /vendo/get')).filter(({query}) => isOwn(String(query.placement_id))),
    // In a menu the ads are among the dishes.
    ...(await service.requests('GET /restaurants/*/departments')),
  ].filter(({headers}) => headers.referer);
  const responses = requests.map(async ({path, query}) => {
    const parameters = new URLSearchParams(query as Record<string, string>);
    return (await fetch(`${service.address}${path}?${parameters}`)).text();
  });
  return countEach((await Promise.all(responses)).join().match(/\/ad_tracker\/seen\/[\w-]+/g) ?? []);
};

const countSeenAds = async (service: ServiceControl) =>
  countEach((await service.requests('GET /ad_tracker/seen/*')).map(({path}) => path));

const scrollToEnd = async (page: Page) => {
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
const MAIN_PAGE_ADS = /^(banners-main|hero-banner|onboarding-stories)/;

for (const [address, hasReducedMotion] of [
  ['/', true],
  ['/retailer/1', true],
  ['/restaurants', false],
  ['/restaurants/901', false],
] as const)
  journey(
    `a customer who scrolls through ${address} sees each ad, and each view is counted once`,
    async customer => {
      const {page, service, open} = customer;
      const isOwn = (placement: string) =>
        address === '/' ? placement.startsWith('banners-main') : !MAIN_PAGE_ADS.test(placement);
      await open(address);
      // Ads that load late are shown next time.
      for (let areAllSeen = false; !areAllSeen; ) {
        await scrollToEnd(page);
        const [sentAds, seen] = [await countSentAds(service, isOwn), await countSeenAds(service)];
        areAllSeen = sentAds.size > 0 && [...sentAds.keys()].every(counter => seen.has(counter));
      }
      await scrollToEnd(page);
      const sentAds = await countSentAds(service, isOwn);
      const countedTwice = [...(await countSeenAds(service))].filter(
        ([counter, count]) => count > (sentAds.get(counter) ?? 0),
      );
      assert.deepEqual(countedTwice, []);
    },
    {hasReducedMotion},
  );
