import {journey} from '../journey';
import {pauseInPage} from '../page-helpers';

journey(
  'a customer sorts and then filters the products of a category',
  async customer => {
    const {page, service, open, see} = customer;
    const press = (name: string | RegExp) =>
      page.getByRole('button', {name, exact: true}).filter({visible: true}).last().click();
    const cards = page.getByTestId(/^Product\.\d+\.Pill$/);
    const waitForCards = async (count: number) => {
      await page.waitForFunction(
        expectedCount =>
          [...document.querySelectorAll('[data-testid$=".Pill"][data-testid^="Product."]')].length ===
          expectedCount,
        count,
      );
    };

    await open('/retailer/1/category/1101');
    await press('Сортировка товаров');
    await page.getByRole('radio', {name: 'Сначала дешевле'}).click();
    await see(/Коктейль молочный с бананом/);
    // If there is an old price, the lower one counts.
    const prices = (await cards.allTextContents()).map(text =>
      Math.min(...(text.match(/\d+(?:,\d+)?(?=\s*₽)/g) ?? []).map(price => Number(price.replace(',', '.')))),
    );
    if (prices.length < 4 || prices.some((price, index) => !(price >= (prices[index - 1] ?? 0))))
      throw new Error(`The products aren't sorted by price: ${prices}`);

    // The button says how many products match, and as many are shown.
    await press('Все фильтры');
    await press('Ферма у реки');
    await press('3,2%');
    await press('2,5%');
    await press('Показать 4 товара');
    await waitForCards(4);

    // Filters that weren't applied are discarded.
    await press('Все фильтры');
    await press('Сбросить');
    await see('Показать 20 товаров');
    await page.keyboard.press('Escape');
    await press('Быстрый фильтр Ферма у реки');
    await page.getByRole('checkbox', {name: /^Три ведра/}).click();
    await press('Показать 6 товаров');
    await waitForCards(6);

    // Without a response the number is unknown, but the filter works once the connection is back.
    await press('Убрать фильтр Жирность: 2');
    await see('Бренд: 2');
    await waitForCards(8);
    await service.unreachable('GET /catalog/entities');
    await press('Все фильтры');
    // The button also says "Применить" while a request takes long, so it alone doesn't mean that it has failed.
    const countFailed = page.waitForEvent('requestfailed', request =>
      request.url().includes('/catalog/entities'),
    );
    await press('Без сахара');
    await Promise.all([countFailed, see('Применить')]);
    await service.clearFaults();
    await press('Применить');
    await see('Без сахара');
    await press('Убрать фильтр Без сахара');

    // Products of several categories can be filtered by one of them.
    await open('/retailer/1/category/1');
    await press('Быстрый фильтр Все категории');
    await page.getByRole('radio', {name: /^Сыр,/}).click();
    await waitForCards(5);
    await press('Быстрый фильтр Сыр');
    await page.getByRole('radio', {name: 'Все категории'}).click();
    await see('Все категории');
  },
  {hasReducedMotion: true},
);

journey(
  'a customer filters the products of an advertiser’s selection',
  async customer => {
    const {page, service, open, see} = customer;
    const button = (name: string | RegExp) =>
      page.getByRole('button', {name, exact: true}).filter({visible: true}).last();
    const isNarrowed = button('Убрать фильтр Зерно к зерну');

    await open('/product_selection/k-zimnemu-chayu?store_id=101&retailer_id=1');
    await button('Все фильтры').click();
    await button('Зерно к зерну').click();
    await button(/^Показать \d+ товар/).click();
    await isNarrowed.waitFor();
    await page
      .getByTestId(/^Product\.\d+\.Open$/)
      .first()
      .click();
    await page.waitForURL('**/product/*');
    await page.goBack();
    await isNarrowed.waitFor();
    await pauseInPage(page, 300);

    // Without a connection it can be loaded again, with the same filters.
    await service.unreachable('GET /product_selections');
    await page.reload();
    await see('Не\u00a0получилось загрузить подборку');
    await service.clearFaults();
    await button('Обновить').click();
    await isNarrowed.waitFor();

    // This brand has no discounts.
    await button('Быстрый фильтр Со скидкой').click();
    await button('Сбросить фильтры').click();
    await button(/^Чай зелёный листовой.+цена/).waitFor();

    // Without a store in the link, it shows the products of the stores nearby.
    await open('/product_selection/k-zimnemu-chayu');
    await button('Все фильтры').click();
    await button('Зерно к зерну').click();
    await button(/^Показать \d+ товар/).waitFor();
  },
  {hasReducedMotion: true},
);
