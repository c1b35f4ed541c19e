import assert from 'node:assert/strict';
import {LOW_PRIORITY_TIMEOUT_MS} from '../../packages/system/smodule-http/src/timeouts';
import {journey} from '../journey';

journey(
  'ads load after the main page, don’t move it, and count every view and press once',
  async ({page, service, open, see}) => {
    // One creative is broken, another one has an unknown format, and the advertiser's counter never responds.
    await service.setFlags({ads_world: 'broken'});
    await service.delayRequest('GET /vendo/get', 700);
    await service.hang('GET /ad_tracker/*');
    await open();
    const shops = page.getByText('Магазины', {exact: true}).filter({visible: true}).first();
    await shops.waitFor();
    const before = await shops.boundingBox();
    const banner = page.getByTestId('MainAdsBanner');
    await banner.waitFor({state: 'attached'});
    assert.deepEqual(await shops.boundingBox(), before, 'the page moved when the banner loaded');

    // The banner at the top of the page opens only while the customer is on another screen.
    const hero = page.getByTestId('HeroBanner');
    assert.equal(await hero.count(), 0);
    await page
      .getByRole('button', {name: /^Бодрый барсук/})
      .first()
      .click();
    await see('Найти в Бодрый барсук');
    assert.deepEqual(
      await service.requests('GET /ad_tracker/*'),
      [],
      'an impression was counted before the banner was visible',
    );
    await hero.waitFor({state: 'attached'});
    await page.goBack();
    await hero.getByText('Реклама').waitFor();
    const countReports = async () => (await service.requests('GET /ad_tracker/*')).length;
    // The previous screen covers the banner until it has closed.
    while ((await countReports()) < 1) await page.waitForTimeout(50);

    await banner.scrollIntoViewIfNeeded();
    await banner.getByText('Реклама').waitFor();
    await banner.getByLabel('Кот одобряет').click();
    await see('Найти в Хвост трубой');
    while ((await countReports()) < 3) await page.waitForTimeout(50);
    assert.deepEqual(
      (await service.requests('GET /ad_tracker/*')).map(({path}) => path).sort(),
      ['click/chetyre-lapy', 'seen/chetyre-lapy', 'seen/medovaya-gora'].map(path => `/ad_tracker/${path}`),
      'each impression and each press must be counted once',
    );
  },
  {hasReducedMotion: true},
);

journey('products load even if the ads never respond', async ({page, open, service}) => {
  const press = (text: string) => page.getByText(text, {exact: true}).filter({visible: true}).first().click();
  // Otherwise products that wait for the ads would load after the timeout of these requests.
  await page.addInitScript(timeout => {
    const {setTimeout: startTimer} = window;
    const setTimer = (task: () => void, ms?: number) => (ms === timeout ? 0 : startTimer(task, ms));
    Object.assign(window, {setTimeout: setTimer});
  }, LOW_PRIORITY_TIMEOUT_MS);
  await service.hang('GET /vendo/*');
  await open();
  await press('Капуста и Ко');
  await press('Каталог');
  await press('Молочное и яйца');
  await press('Йогурты');
  const goods = page.getByTestId('ProductsScreen').getByRole('button', {name: /^Добавить/});
  await goods.first().waitFor();
});
