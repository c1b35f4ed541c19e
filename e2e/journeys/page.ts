import {journey} from '../journey';

journey('a page whose code didn’t come opens at the next try', async traveller => {
  const {allowErrors, open, page, see} = traveller;
  allowErrors(/Failed to load resource|A part of the app did not come|Failed to fetch/);
  const isLate = (url: URL) => /^\/assets\/.*\.js$/.test(url.pathname);
  await open();
  await page.getByRole('button', {name: 'Профиль'}).waitFor();
  await page.waitForLoadState('networkidle');
  // First nothing comes, then what a network with a sign-in page of its own answers to everything.
  await page.route(isLate, route => route.abort());
  await page.getByRole('button', {name: 'Профиль'}).click();
  await page.getByText('Войти', {exact: true}).click();
  await see('Экран не открылся');
  await page.unroute(isLate);
  await page.route(isLate, route => route.fulfill({contentType: 'text/html', body: '<p>Wi-Fi</p>'}));
  const again = page.getByRole('button', {name: 'Обновить'});
  await Promise.all([page.waitForResponse(answer => isLate(new URL(answer.url()))), again.click()]);
  await again.waitFor();
  await page.unroute(isLate);
  await again.click();
  await see('Войдите в профиль');
});

journey('an address with too many slashes opens its page', async ({open, page, see}) => {
  await open('/');
  await page.goto(`${new URL(page.url()).origin}//profile?from=site`);
  await see('История заказов');
  if (new URL(page.url()).pathname !== '/profile') throw new Error(`It stayed at ${page.url()}`);
});

journey('the page runs its own scripts only', async ({allowErrors, open, page, see}) => {
  allowErrors(/Content Security Policy/);
  await open('/profile');
  await see('История заказов');
  const refused = await page.evaluate(async () => {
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
  if (!refused) throw new Error('A script that was written into the page has run');
});
