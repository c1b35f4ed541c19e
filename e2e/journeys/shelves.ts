import {journey} from '../journey';

journey('the main page shows what it had last while a bad network brings the new one', async traveller => {
  const {page, service, open, see, allowErrors} = traveller;
  const isShown = (text: string) => page.getByText(text).filter({visible: true}).first().isVisible();

  await service.hang('GET /shelves');
  await open();
  await see('улица Баумана, 36');
  if (await isShown('Сосед Гоша')) throw new Error('Shops are shown before anybody has told of them');
  await service.clearFaults();
  await open();
  await see('Сосед Гоша');

  await service.hang('GET /shelves');
  await open();
  await see('Сосед Гоша');
  allowErrors(/ERR_|Failed to load/);
  await service.unreachable('GET /shelves');
  await open();
  await see('Сосед Гоша');
  await service.clearFaults();

  // A department leads into a shop that has it, and back to the same place.
  await page.getByText('Овощи и фрукты').filter({visible: true}).first().click();
  await page.waitForURL('**/retailer/*/category/*');
  await page.goBack();
  await page.waitForURL('**/home?retailer=*');
  await page.goBack();
  await see('Популярные категории');

  // So do the kinds of shops, also those for which the page has no room.
  const kinds = page.getByTestId('MainPage.Jobs');
  await kinds.getByText('Аптеки').click();
  await page.waitForURL('**/pharmacies');
  await page.goBack();
  await kinds.getByText(/^Ещё \d$/).click();
  await page.getByRole('button', {name: 'Категория Детям'}).click();
  await see('Топ-топ');
  await page.goBack();
  await page.getByTestId('JobServicesItem').click();
  await see('Услуги рядом с вами');

  type Entry = {event?: string; properties: {store_type?: string}};
  const seenKinds = async () =>
    (await service.requests('POST /analytics'))
      .flatMap(({body}) => (body as {batch: Entry[]} | null)?.batch ?? [])
      .flatMap(({event, properties}) => (event === 'Store Category Viewed' ? [properties.store_type] : []));
  while (!(await seenKinds()).includes('pharmacy')) await page.waitForTimeout(100);
});

journey('what the main page couldn’t show comes with its next renewal', async traveller => {
  const {page, service, open, see, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  const banners = 'GET /api/promo-hub/v1/banners';
  await service.unreachable(banners);
  await open();
  await see('Сосед Гоша');
  const list = page.getByTestId('MainPage');
  while ((await service.requests(banners)).length === 0) {
    await list.evaluate(element => element.scrollBy(0, 300));
    await page.waitForTimeout(100);
  }
  await service.clearFaults();

  // The customer stays in a shop for a while.
  await page
    .getByRole('button', {name: /^Бодрый барсук/})
    .first()
    .click();
  await see('Найти в Бодрый барсук');
  await page.evaluate(() => {
    const {now} = Date;
    Date.now = () => now() + 6 * 60_000;
  });
  await page.goBack();
  await page.getByTestId('Shelf.main_promotions').waitFor();
});
