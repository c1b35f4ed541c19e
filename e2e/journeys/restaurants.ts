import type {Locator} from 'playwright-core';
import {customers} from '../../service/world/customers';
import {journey} from '../journey';
import {prepareSession} from '../sign-in';

/** Waits until the list has stopped scrolling with the heading right below the bar. */
const waitUntilBelow = async (bar: Locator, heading: Locator) => {
  for (let left = 50; left > 0; left--) {
    const [above, box] = await Promise.all([bar.boundingBox(), heading.boundingBox()]);
    if (above && box && Math.abs(above.y + above.height - box.y) < 2) return;
    await bar.page().waitForTimeout(100);
  }
  throw new Error("The list didn't stop with the heading right below the bar");
};

journey(
  'a customer orders a dish from a restaurant',
  async customer => {
    const {page, open, see, button, service} = customer;
    const findVisible = (testId: string | RegExp) => page.getByTestId(testId).filter({visible: true});
    const press = (text: string) =>
      page.getByText(text, {exact: true}).filter({visible: true}).first().click();
    const menu = findVisible('RestaurantScreenWrapper');
    // Once the page is scrolled, a second row of sections covers the first one.
    const section = (name: string, checked?: boolean) => menu.getByRole('radio', {name, checked}).last();

    await prepareSession(customer, customers.payer.phone);
    await open();
    await button('Смотреть всё: Рестораны').click();
    await page.waitForURL('**/restaurants');
    await press('До 45 минут');
    await see('Сбросить');

    // The menu doesn't load. The data from the list is shown anyway, and one press loads the rest.
    await service.unreachable('GET /restaurants/*/departments');
    await press('Тётушка Лапша');
    await menu.getByText('Меню не загрузилось').waitFor();
    await see('Привезём за 30–45 минут');
    await service.clearFaults();
    await menu.getByTestId('MenuNotice').getByRole('button').click();

    // A press on a section scrolls to it, and while the customer scrolls, the current section is marked.
    for (const name of ['Закуски', 'Супы']) {
      await section(name).click();
      await waitUntilBelow(findVisible('TaxonsHeader'), menu.getByRole('heading', {name}));
    }
    await menu.getByTestId(/List$/).hover();
    await page.mouse.wheel(0, -800);
    await section('Лапша', true).waitFor();
    await menu.getByRole('button', {name: /^Добавить в корзину: Том ям/}).click();
    const dish = findVisible('RestaurantProductDetailsScreen');
    await dish.getByRole('radio', {name: /^С рисом/}).click();

    // The server adds the dish, but the response is lost. The dish must not be added twice.
    await service.loseResponse('POST /carts/*/items*', {times: 1});
    await dish.getByTestId('AddToCart').click();
    await dish.getByText('1 шт').waitFor();
    await dish.getByRole('button', {name: 'Закрыть'}).click();

    // After a restart the same restaurant is open, with the dish in the cart.
    await page.reload();
    await section('Супы').click();
    await menu
      .getByTestId(/^Product\.\d+$/)
      .filter({hasText: 'Том ям'})
      .getByText('1 шт')
      .waitFor();
    // There is one soup with rice, however many requests the server got.
    await findVisible('CartButton').getByText('509').waitFor();
    await findVisible('CartButton').click();
    await see('С рисом');
    await button(/К оформлению/).click();
    await see('Способ оплаты');
    await see('1 позиция');
  },
  {hasReducedMotion: true},
);

journey('a customer finds a dish in a large menu', async ({page, open, see, button}) => {
  const findVisible = (testId: string | RegExp) => page.getByTestId(testId).filter({visible: true});

  // A dish in the list opens above its restaurant, so back leads through the restaurant.
  await open();
  await button('Смотреть всё: Рестораны').click();
  await page.getByText('Том ям с морепродуктами').filter({visible: true}).first().click();
  await findVisible('RestaurantProductDetailsScreen')
    .getByRole('radio', {name: /^С рисом/})
    .waitFor();
  await page.goBack();
  await see('Привезём за 30–45 минут');
  await page.goBack();
  await see('До 45 минут');

  // This menu is so large that it begins with categories.
  await open('/restaurants/3001');
  await button('Завтраки весь день').click();
  const breakfasts = findVisible('SecondLevelProductCatalogueScreen');
  await breakfasts.getByRole('button', {name: 'Добавить в корзину: Шакшука'}).click();
  await breakfasts.getByText('1 шт').waitFor();
  await breakfasts.getByRole('button', {name: 'Назад'}).click();
  await button('Азия').waitFor();

  // The sheet with all sections marks the current one, and opens any other.
  await open('/restaurants/901');
  const menu = findVisible('RestaurantScreenWrapper');
  const sheet = findVisible('RestaurantCategorySelectModal');
  await menu.getByTestId(/^TaxonsWrapper.*MenuButton/).click();
  await sheet.getByRole('radio', {name: 'Лапша', checked: true}).waitFor();
  await sheet.getByRole('radio', {name: 'Закуски'}).click();
  await sheet.waitFor({state: 'hidden'});
  await waitUntilBelow(findVisible('TaxonsHeader'), menu.getByRole('heading', {name: 'Закуски'}));

  // An ad fills the empty place after the last dish, and shows its advertiser.
  await menu.getByRole('radio', {name: 'Рис'}).last().click();
  await menu.getByRole('button', {name: 'Мёд с лугов'}).scrollIntoViewIfNeeded();
  await findVisible('DishAds.BadgePromo').click();
  await see('ООО «Медовая гора»');
  await findVisible('AdsOrd').getByRole('button', {name: 'Закрыть'}).click();

  await page.mouse.wheel(0, -5000);
  await button(/^О ресторане/).click();
  await see('ООО «Тётушка Лапша»');
});
