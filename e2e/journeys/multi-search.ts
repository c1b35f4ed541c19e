import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {typeText} from '../type-text';

journey('a customer compares the prices of all stores, and buys in two of them', async customer => {
  const {page, service, open, see, button} = customer;
  const visible = (testId: string | RegExp) => page.getByTestId(testId).filter({visible: true});
  const chip = (name: string) => page.getByRole('radio', {name: `Где искать: ${name}`});
  const shop = (name: string) => visible(/^MultiSearchStore\.\d+$/).filter({hasText: name});
  const search = async (text: string) => {
    await typeText(page, text);
    await page.keyboard.press('Enter');
  };

  // The same product is in the card of each store, with its price there.
  await open();
  await page.getByText('Найти в магазинах').filter({visible: true}).first().click();
  await see('Популярные запросы');
  await search('клубника');
  for (const name of ['Бодрый барсук', 'Капуста и Ко']) {
    await shop(name)
      .getByRole('button', {name: /^Добавить .*Клубника/})
      .first()
      .click();
    await shop(name)
      .getByRole('button', {name: /^Добавить ещё: Клубника/})
      .waitFor();
  }
  await see('2 корзины');

  // Shows only restaurants, and then all stores again.
  await chip('Рестораны').click();
  await shop('Бодрый барсук').waitFor({state: 'hidden'});
  await shop('Котлета и друзья').waitFor();
  await chip('Все').click();
  await shop('Бодрый барсук').waitFor();

  // If sorted by price, cheaper products come first.
  await button('Сортировка').click();
  await page.getByText('Сначала дешевле').click();
  await shop('Бодрый барсук').waitFor();
  const pills = await shop('Бодрый барсук').getByTestId(/Pill$/).allInnerTexts();
  const prices = pills.map(text => Number.parseFloat(text.replace(',', '.')));
  if (prices.length < 3 || prices.some((price, place) => price < (prices[place - 1] ?? 0)))
    throw new Error(`The products aren't sorted by price: ${pills.join(' ')}`);

  // Without a connection the search field stays, and a press on the button loads the results once it is back.
  await button('Очистить поле').click();
  await service.unreachable('GET /multisearch-products');
  await search('сыр');
  await visible('MultiSearchFailed').waitFor();
  await service.clearFaults();
  await button('Обновить').click();
  await shop('Капуста и Ко').getByText(/^Сыр /).first().waitFor();

  // A search without results suggests other queries.
  await button('Очистить поле').click();
  await search('абракадаврус');
  await see(/^Ничего не\sнашлось$/);
  await button('молоко').click();
  await shop('Телега')
    .getByText(/^Молоко /)
    .first()
    .waitFor();

  // Opens a store, and returns to the results.
  await visible(/^MultiSearchStore\.\d+\.Open$/)
    .first()
    .click();
  await page.waitForURL('**/home?retailer=*');
  await page.goBack();
  await shop('Телега')
    .getByText(/^Молоко /)
    .first()
    .waitFor();
  await button('Назад').click();
  await see(MAIN_PAGE_TEXT);
});

journey(
  'a link searches in all stores, and a store without results offers that too',
  async customer => {
    const {page, open, see, button} = customer;
    await open(`/multi_search?search=${encodeURIComponent('ибупрофен')}`);
    await see(/^Ибупрофен/);
    await button('Назад').click();
    await see(MAIN_PAGE_TEXT);

    await open('/retailer/2');
    await page.getByText('Найти в Бодрый барсук').click();
    await typeText(page, 'ибупрофен');
    await page.keyboard.press('Enter');
    await page.getByRole('button', {name: /^Найти во\sвсех магазинах$/}).click();
    await page
      .getByTestId('MultiRetailSearch')
      .getByText(/^Ибупрофен/)
      .first()
      .waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a collection offers products for an occasion, store by store',
  async ({page, open, see, service}) => {
    await service.setClock('12:00');
    await open();
    await see(MAIN_PAGE_TEXT);
    const collection = page.getByTestId('Collection.2');
    while (!(await collection.isVisible())) {
      await page.mouse.move(200, 500);
      await page.mouse.wheel(0, 600);
      await page.waitForTimeout(100);
    }
    await collection.click();
    const screen = page.getByTestId('CollectionScreen');
    await screen
      .getByRole('button', {name: /^Добавить .*Макароны/})
      .first()
      .click();
    await screen.getByRole('button', {name: /^Добавить ещё: Макароны/}).waitFor();
    // The pasta of the other store isn't in the cart.
    await screen.getByRole('radio', {name: /^Магазин Капуста и Ко/}).click();
    await screen.getByRole('button', {name: /^Добавить ещё: /}).waitFor({state: 'hidden'});
    await screen
      .getByRole('button', {name: /^Добавить .*Макароны/})
      .first()
      .waitFor();
    await screen.getByRole('button', {name: 'Назад'}).click();
    await see('Подборки');
  },
  {hasReducedMotion: true},
);
