import {journey} from '../journey';

journey(
  'on a bad network the main page shows its previous content until the new one loads',
  async customer => {
    const {page, service, open, see, allowErrors} = customer;
    const isShown = (text: string) => page.getByText(text).filter({visible: true}).first().isVisible();

    await service.hang('GET /shelves');
    await open();
    await see('улица Баумана, 36');
    if (await isShown('Сосед Гоша')) throw new Error('Stores are visible before the server has responded');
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

    // A category opens a store that has it, and back leads to the same place.
    await page.getByText('Овощи и фрукты').filter({visible: true}).first().click();
    await page.waitForURL('**/retailer/*/category/*');
    await page.goBack();
    await page.waitForURL('**/home?retailer=*');
    await page.goBack();
    await see('Популярные категории');

    // The same is true for types of stores, including those that don't fit on the page.
    const storeTypes = page.getByTestId('MainPage.Jobs');
    await storeTypes.getByText('Аптеки').click();
    await page.waitForURL('**/pharmacies');
    await page.goBack();
    await storeTypes.getByText(/^Ещё \d$/).click();
    await page.getByRole('button', {name: 'Категория Детям'}).click();
    await see('Топ-топ');
    await page.goBack();
    await page.getByTestId('JobServicesItem').click();
    await see('Услуги рядом с вами');
    // So far, the store types may have been visible too briefly to count as viewed.
    await page.goBack();

    type Entry = {event?: string; properties: {store_type?: string}};
    const readStoreTypes = async () =>
      (await service.requests('POST /analytics'))
        .flatMap(({body}) => (body as {batch: Entry[]} | null)?.batch ?? [])
        .flatMap(({event, properties}) => (event === 'Store Category Viewed' ? [properties.store_type] : []));
    while (!(await readStoreTypes()).includes('pharmacy')) await page.waitForTimeout(100);
  },
);

journey(
  'a part of the main page that failed to load appears with the next update',
  async customer => {
    const {page, service, open, see} = customer;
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

    // The customer spends some time in a store.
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
  },
  {hasReducedMotion: true},
);
