import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';

journey(
  'a customer looks at the categories of two stores',
  async customer => {
    const {page, service, open, see} = customer;
    const shop = page.getByTestId('HomeHeader').filter({visible: true});
    const findVisible = (testID: string) => page.getByTestId(testID).filter({visible: true});
    const press = (text: string) =>
      page.getByText(text, {exact: true}).filter({visible: true}).first().click();
    const tab = (name: string) => page.getByRole('tab', {name}).click();
    // A closing screen is still there for a moment, and another one is below it.
    const goBack = () =>
      page
        .getByRole('button', {name: 'Вернуться на предыдущий экран'})
        .filter({visible: true})
        .last()
        .click();

    // From the store's main screen into a category, and back.
    await open();
    await press('Бодрый барсук');
    await findVisible('CatalogBlock').getByText('Молочное и яйца').click();
    await press('Кефир и ряженка');
    await see(/^Кефир \d/);
    // The list shows how much is missing for an order, until it is enough.
    const kefir = findVisible('ProductsScreen')
      .getByRole('button', {name: /^Добавить.*: Кефир \d/})
      .first();
    await kefir.click();
    await findVisible('DeliveryTermsBar')
      .getByText(/до\u00a0минимального заказа$/)
      .waitFor();
    await kefir.click({clickCount: 6});
    await findVisible('DeliveryTermsBar').waitFor({state: 'detached'});
    await goBack();
    await findVisible('ProductsScreen').waitFor({state: 'detached'});
    await see('Сметана и сливки');
    await goBack();
    await shop.getByText('Бодрый барсук').waitFor();

    // The tab shows all categories without requesting them again.
    await findVisible('CatalogBlock').getByText('Все категории').click();
    await findVisible('CatalogItem').getByText('Зоотовары').click();
    await see('Кошкам');
    await goBack();
    await see('Бакалея');
    const requestCount = (await service.requests('GET /stores/*/catalogue')).length;
    if (requestCount !== 1)
      throw new Error(`The categories were requested ${requestCount} times instead of once`);

    // After a reload the customer is still in the store, also with the URL of a category.
    await page.reload();
    await see('Бакалея');
    await tab('Магазин');
    await goBack();
    await see(MAIN_PAGE_TEXT);

    // Another store has its own categories. If they have failed to load, they are requested again.
    await service.unreachable('GET /stores/*/catalogue');
    await press('Капуста и Ко');
    await see('Не\u00a0получилось загрузить каталог');
    await tab('Каталог');
    await findVisible('CatalogFailed.ListEmpty').waitFor();
    await service.clearFaults();
    await page.getByRole('button', {name: 'Обновить'}).filter({visible: true}).click();
    await findVisible('CatalogItem').getByText('Овощи и фрукты').waitFor();

    // A popular category opens the best store for it.
    await open();
    await page.getByText(MAIN_PAGE_TEXT).scrollIntoViewIfNeeded();
    await press('Овощи и фрукты');
    await see('Зелень и салаты');
    await goBack();
    await shop.waitFor();
  },
  {hasReducedMotion: true},
);
