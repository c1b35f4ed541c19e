import type {Page, Request, Route} from 'playwright-core';
import {ALL_STORES_BUTTON, MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';

/**
 * Code that loads later is first fetched as data. Then it is imported from the browser's cache, which
 * Playwright's routes disable.
 */
const isLateCode = (request: Request) =>
  request.resourceType() === 'fetch' && /^\/assets\/.*\.js$/.test(new URL(request.url()).pathname);

const handleLateCode = (page: Page, respond: (route: Route) => Promise<void>) =>
  page.route('**/assets/*.js', route => (isLateCode(route.request()) ? respond(route) : route.continue()));

journey(
  'a screen whose code didn’t load opens at the second try',
  async customer => {
    const {allowErrors, open, page, see} = customer;
    allowErrors(/Failed to load resource|A part of the app did not come|Failed to fetch/);
    // At first nothing loads, and then a network with a sign-in page of its own responds to every request.
    await handleLateCode(page, route => route.abort());
    await open();
    const profile = page.getByRole('button', {name: 'Профиль'});
    await profile.click();
    await see('Экран не открылся');
    await page.getByText('Назад', {exact: true}).click();
    await see(MAIN_PAGE_TEXT);
    await profile.click();
    await see('Экран не открылся');
    await handleLateCode(page, route => route.fulfill({contentType: 'text/html', body: '<p>Wi-Fi</p>'}));
    const retry = page.getByRole('button', {name: 'Обновить'});
    await Promise.all([page.waitForResponse(response => isLateCode(response.request())), retry.click()]);
    await retry.waitFor();
    // A request that is still handled by the route would fail the next attempt too.
    await page.unrouteAll({behavior: 'wait'});
    await retry.click();
    await see('История заказов');
    await page.goBack();
    await see(MAIN_PAGE_TEXT);
  },
  {hasEmptyCache: true},
);

journey(
  'a URL whose code didn’t load shows the error at once, and opens on retry',
  async customer => {
    const {allowErrors, open, page, see} = customer;
    allowErrors(/Failed to load resource|A part of the app did not come|Failed to fetch/);
    await handleLateCode(page, route => route.abort());
    await open('/profile');
    const retry = page.getByRole('button', {name: 'Обновить'});
    // Without the error, the screen would wait for 20 s.
    await retry.waitFor({timeout: 15_000});
    await retry.click();
    await retry.waitFor({state: 'hidden'});
    await retry.waitFor({timeout: 15_000});
    await page.unrouteAll({behavior: 'wait'});
    await retry.click();
    await see('История заказов');
  },
  {hasEmptyCache: true, hasReducedMotion: true},
);

journey(
  'a screen whose code is no longer cached opens after the connection is back',
  async customer => {
    const {context, open, page, see} = customer;
    const showShops = () => page.getByRole('button', {name: ALL_STORES_BUTTON}).click();
    await open();
    await showShops();
    await see('Капуста и Ко');
    await open();
    await see(MAIN_PAGE_TEXT);
    const devTools = await context.newCDPSession(page);
    await devTools.send('Network.clearBrowserCache');
    await context.setOffline(true);
    await showShops();
    await see('Экран не открылся');
    // Everything loads without a press.
    await context.setOffline(false);
    await page.getByText('Экран не открылся').waitFor({state: 'hidden'});
    await see('Капуста и Ко');
  },
  {hasReducedMotion: true},
);

journey('a URL with extra slashes opens the right page', async ({open, page, see}) => {
  await open('/');
  await page.goto(`${new URL(page.url()).origin}//profile?from=site`);
  await see('История заказов');
  if (new URL(page.url()).pathname !== '/profile') throw new Error(`The URL wasn't corrected: ${page.url()}`);
});

journey(
  'the page runs only its own scripts',
  async ({allowErrors, open, page, see}) => {
    allowErrors(/Content Security Policy/);
    await open('/profile');
    await see('История заказов');
    const isRefused = await page.evaluate(async () => {
      const seen: string[] = [];
      document.addEventListener('securitypolicyviolation', ({effectiveDirective}) => {
        seen.push(effectiveDirective);
      });
      const script = document.createElement('script');
      script.textContent = 'window.isForeign = true';
      document.head.append(script);
      await new Promise(resolve => setTimeout(resolve, 100));
      return seen.length > 0 && !('isForeign' in window);
    });
    if (!isRefused) throw new Error('The page ran a script that isn’t part of the app');
  },
  {hasReducedMotion: true},
);
