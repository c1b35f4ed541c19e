import {customers} from '../../service/world/customers';
import {journey} from '../journey';
import {prepareSession, signInFromProfile, signOutFromProfile} from '../sign-in';
import {typeText} from '../type-text';

const SUGGESTIONS_REQUEST = 'GET /suggestions';

journey(
  'a customer finds products by suggestions, despite a typo, and by popular queries',
  async customer => {
    const {page, service, open, see, button} = customer;
    const visible = (testId: string | RegExp) => page.getByTestId(testId).filter({visible: true});
    const field = visible('Search.SearchInput');
    const waitUntilHidden = (text: string | RegExp) =>
      page.getByText(text).filter({visible: true}).waitFor({state: 'hidden'});
    const seeField = async (text: string) => {
      while ((await field.inputValue()) !== text) await page.waitForTimeout(20);
    };
    const openSearch = () => page.getByText('Найти в Бодрый барсук').click();

    // Suggestions match the last input, even if responses arrive in another order, and lead to products.
    await open('/retailer/2');
    await openSearch();
    await see('Популярные запросы');
    await service.delayRequest(`${SUGGESTIONS_REQUEST}`, 900, {times: 1});
    await typeText(page, 'м');
    while ((await service.requests(SUGGESTIONS_REQUEST)).length === 0) await page.waitForTimeout(20);
    await typeText(page, 'олоко');
    await button('молоко пастеризованное 2,5%').waitFor();
    await page.waitForTimeout(1000);
    await button('молоко пастеризованное 2,5%').click();
    await seeField('молоко пастеризованное 2,5%');
    await button(/^Добавить .*Молоко пастеризованное/).click();
    await button(/^Добавить ещё: Молоко пастеризованное/).waitFor();

    // If the store has nothing that matches, the suggestions say so before the customer presses Enter.
    await button('Очистить поле').click();
    await typeText(page, 'ждлш');
    await page.getByTestId('Suggestions').getByText('Ничего не\u00a0нашлось').waitFor();

    // A misspelt query is corrected, but the customer can search for the original text.
    await button('Очистить поле').click();
    await see('Вы недавно искали');
    await typeText(page, 'малако');
    await page.keyboard.press('Enter');
    await seeField('молоко');
    // The next search doesn't depend on the previous one.
    await button('Очистить поле').click();
    await typeText(page, 'хлеб');
    await page.keyboard.press('Enter');
    await see(/^Хлеб/);
    await seeField('хлеб');
    await button('Очистить поле').click();
    await typeText(page, 'клубнека');
    await page.keyboard.press('Enter');
    await see('Клубника отборная');
    await seeField('клубника');
    await button(/^Нажмите, если хотели найти клубнека/).click();
    // A search without results suggests other queries.
    await see(/^Ничего не\sнашлось$/);
    await button('сыр').click();
    await see(/^Сыр /);

    // Back leads to the store. After a restart the recent queries are still there, until the customer deletes
    // them.
    await button('Назад').click();
    await see('Готовая корзина');
    await open('/retailer/2');
    await openSearch();
    await button('сыр').waitFor();
    await see('клубника');
    await button('Удалить: клубника').click();
    await waitUntilHidden('клубника');
    await button('Очистить историю запросов').click();
    await waitUntilHidden('Вы недавно искали');

    // Without a connection the field still works, and suggestions load once the connection is back.
    await service.unreachable(SUGGESTIONS_REQUEST);
    await typeText(page, 'хл');
    while ((await service.requests(SUGGESTIONS_REQUEST)).length < 3) await page.waitForTimeout(50);
    await service.clearFaults();
    await typeText(page, 'е');
    await button('хлеб').waitFor();

    // A search without results leads back to the store.
    await button('Очистить поле').click();
    await typeText(page, 'синхрофазотрон');
    await page.keyboard.press('Enter');
    await button('Перейти в магазин').click();
    await see('Готовая корзина');
  },
  {hasReducedMotion: true},
);

journey(
  'a customer searches for more products of a store from the cart',
  async ({page, open, see, button}) => {
    await open('/retailer/2');
    await page.getByText('Найти в Бодрый барсук').click();
    await typeText(page, 'хлеб');
    await page.keyboard.press('Enter');
    await button(/^Добавить .*Хлеб/).click();
    await button(/^Добавить ещё: Хлеб/).waitFor();
    await open('/cart');
    await button('Искать в этом магазине').click();
    await page.getByPlaceholder('Найти в магазине Бодрый барсук').waitFor();
    await typeText(page, 'сметана');
    await page.keyboard.press('Enter');
    await button(/^Добавить .*Сметана/).click();
    await button('Назад').click();
    await see(/^Сметана/);
  },
  {hasReducedMotion: true},
);

journey(
  'the next customer of the phone sees no old searches or promo codes',
  async customer => {
    const {page, open, see, allowErrors} = customer;
    // The server refuses requests that were sent just before the sign-out.
    allowErrors(/401/);
    const HISTORY_KEY = 'recentSearchsValues';
    const readHistory = () => page.evaluate(key => localStorage.getItem(key), HISTORY_KEY);
    await prepareSession(customer);
    await open('/retailer/2');
    await page.getByText('Найти в Бодрый барсук').click();
    await typeText(page, 'шоколад');
    await page.keyboard.press('Enter');
    while (!(await readHistory())?.includes('шоколад')) await page.waitForTimeout(50);
    await open(`/promotion_code/${encodeURIComponent('ЗИМА15')}`);
    await see('Сработает при оформлении заказа');
    await open('/profile');
    const openCodes = async () => {
      await page.getByText('Промокоды', {exact: true}).filter({visible: true}).first().click();
      return page.getByTestId('YourPromoCode.ЗИМА15');
    };
    await (await openCodes()).getByText('За покупками').waitFor();
    await page.goBack();
    await signOutFromProfile(customer);
    while ((await readHistory()) !== null) await page.waitForTimeout(50);
    await signInFromProfile(customer, customers.payer.phone);
    await see('Выйти');
    await (await openCodes()).getByText('Применить').waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a customer who finds nothing in a restaurant’s search returns to its menu',
  async ({page, service, open, see}) => {
    const button = (name: string) =>
      page.getByRole('button', {name, exact: true}).filter({visible: true}).first();
    const menu = page.getByTestId('RestaurantScreenWrapper').filter({visible: true});
    await service.setClock('12:00');
    await open('/restaurants/901');
    await menu.getByText('Тётушка Лапша').first().waitFor();
    await button('Найти блюдо').click();
    await typeText(page, 'ъъъъ');
    await page.keyboard.press('Enter');
    await button('Перейти в ресторан').click();
    await menu.getByText('Тётушка Лапша').first().waitFor();

    // The store's tab opens the same page, even if the app was closed on another tab.
    await page.getByRole('tab', {name: 'Каталог'}).click();
    await see('Супы');
    await page.reload();
    await page.getByRole('tab', {name: 'Каталог', selected: true}).waitFor();
    await see('Супы');
    await page.getByRole('tab', {name: 'Ресторан'}).click();
    await menu.getByText('Тётушка Лапша').first().waitFor();
    // The restaurant was opened once, so one step back leads to the main page, which stays open.
    await button('Назад').click();
    await page.waitForURL(address => address.pathname === '/');
    await see('Магазины');
  },
);

journey('a reloaded search shows the same results, and closes to the previous page', async customer => {
  const {page, open, see, button} = customer;
  const field = page.getByTestId('Search.SearchInput').filter({visible: true});
  const reload = async (query: string) => {
    await page.waitForURL(address => [...address.searchParams.values()].includes(query));
    await page.reload();
    await field.waitFor();
    while ((await field.inputValue()) !== query) await page.waitForTimeout(20);
  };
  await open('/retailer/2');
  await page.getByText('Найти в Бодрый барсук').click();
  await typeText(page, 'сыр');
  await page.keyboard.press('Enter');
  await see(/^Сыр/);
  // The reload must show the results of the last search.
  await button('Очистить поле').click();
  await typeText(page, 'хлеб');
  await page.keyboard.press('Enter');
  await reload('хлеб');
  await button(/^Добавить .*Хлеб/).click();
  await button(/^Добавить ещё: Хлеб/).waitFor();
  await button('Назад').click();
  await see('Готовая корзина');

  await open();
  await page.getByText('Найти в магазинах').filter({visible: true}).first().click();
  await typeText(page, 'молоко');
  await page.keyboard.press('Enter');
  await see('Сосед Гоша');
  await reload('молоко');
  await see('Сосед Гоша');
});
