import assert from 'node:assert/strict';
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
    .flatMap(({body}) => (body as {batch: Entry[]}).batch)
    .flatMap(({event = ''}) =>
      / (Viewed|View|Seen)$/.test(event) && !OF_PAGES.includes(event) ? [event] : [],
    );
  assert.deepEqual([...new Set(told)], []);
  assert.deepEqual(await service.requests('GET /ad_tracker/seen/*'), []);
});
