import {journey} from '../journey';
import {prepareSession} from '../sign-in';
import {typeText} from '../type-text';

const PREVIOUS_RESTAURANTS = 'GET /used_to_order_restaurants';

journey(
  'a customer returns to a previous restaurant, and also finds a new one in a selection',
  async customer => {
    const {page, service, open, see, context, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const findScreen = (screen: string) => page.getByTestId(screen).filter({visible: true}).last();
    const list = findScreen('RESTAURANTS_LIST');
    const ordered = findScreen('RESTAURANTS_ORDERED_LIST_SCREEN');
    const selection = findScreen('RESTAURANTS_SELECTION_SCREEN');
    const home = page.getByTestId('RestaurantScreenWrapper').filter({visible: true});

    // A guest has no previous orders, and no space is reserved for them.
    await open('/restaurants');
    await list.getByText('Гости хвалят').waitFor();
    if ((await service.requests(PREVIOUS_RESTAURANTS)).length > 0)
      throw new Error('The restaurants of previous orders were requested for a guest');

    await prepareSession(customer);
    await open('/restaurants');
    const shelf = list.getByTestId('OrderedShelf');
    const last = shelf.getByTestId(/^OrderedRestaurant\./).first();
    await last.waitFor();
    // Whatever is above the restaurants, the first one must be visible without scrolling.
    const top =
      (
        await list
          .getByTestId(/^RestaurantListCard\./)
          .first()
          .boundingBox()
      )?.y ?? Infinity;
    if (top > 740)
      throw new Error(
        `The first restaurant is ${top} points from the top, so it isn't visible without scrolling`,
      );
    // A filtered list contains only what the customer looks for, not an offer to repeat the last order.
    const repeat = list.getByText('Повторить заказ');
    await repeat.waitFor();
    for (const state of ['hidden', 'visible'] as const) {
      await list.getByTestId('RestaurantsFiltersCategories.pizza').click();
      await repeat.waitFor({state});
    }
    const name = (await last.getAttribute('aria-label'))?.split(',')[0] ?? '';
    await last.click();
    await home.getByText(name).first().waitFor();
    await page.goBack();
    // Forward in the browser opens it again, and it stays open after a reload.
    await list.waitFor();
    await page.goForward();
    await home.getByText(name).first().waitFor();
    await page.reload();
    await home.getByText(name).first().waitFor();
    await page.goBack();
    await last.waitFor();

    // The list of all of them loads at the second attempt.
    await service.fail(PREVIOUS_RESTAURANTS, 500, undefined, {times: 1});
    await list.getByRole('button', {name: 'Смотреть всё: Вы заказывали'}).click();
    await ordered.getByRole('button', {name: 'Обновить страницу'}).click();
    await ordered.getByText(name).first().click();
    await home.getByText(name).first().waitFor();
    await page.goBack();
    await ordered.getByText(name).first().waitFor();
    await page.goBack();

    // One of the selections is an ad, and shows its advertiser.
    const opened = context.waitForEvent('page');
    await list.getByRole('button', {name: /^Реклама: ИП Громов/}).click();
    const advertiser = await opened;
    await advertiser.getByText('Это страница местного сервиса').waitFor();
    await advertiser.close();

    // The list of a selection loads without a press once the connection is back.
    await service.unreachable('GET /restaurants');
    await list.getByText('Гости хвалят').click();
    await selection.getByText('Рестораны не\u00a0загрузились').waitFor();
    await context.setOffline(true);
    await service.clearFaults();
    await context.setOffline(false);
    const found = selection.getByTestId(/^SelectionRestaurant\./).first();
    await found.click();
    await home.waitFor();
    await page.goBack();
    await found.waitFor();

    // At another address other restaurants deliver, so the previous ones are requested again too.
    await page.goBack();
    const before = (await service.requests(PREVIOUS_RESTAURANTS)).length;
    await list.getByText('улица Баумана').click();
    await page.getByText('проспект Победы').filter({visible: true}).first().click();
    await list.getByText('проспект Победы').waitFor();
    await shelf.getByText(name).first().waitFor();
    while ((await service.requests(PREVIOUS_RESTAURANTS)).length === before) await page.waitForTimeout(50);

    // A selection that has ended says so, and leads back to all restaurants.
    await open('/restaurants/selections/gone');
    await page.getByText('Все рестораны').click();
    await list.getByText('Гости хвалят').waitFor();
    await see('Вы заказывали');
  },
  {hasReducedMotion: true},
);

journey(
  'a customer chooses pickup in a restaurant, and it is kept after its page is reopened',
  async customer => {
    const {page, open, see, button, service} = customer;
    const press = (text: string) => page.getByText(text, {exact: true}).filter({visible: true}).click();
    await open('/restaurants/901');
    await button(/^Добавить в корзину: Рамен/).click();
    await page.getByTestId('CartButton').filter({visible: true}).click();
    await press('Самовывоз');
    await see('улица Баумана, 33');
    await press('Добавить ещё');
    await see('Где забрать');
    // The restaurant loads long before the cart does.
    await service.delayRequest('GET /carts/*', 1500);
    await page.reload();
    await see('Где забрать');
    // The same is true after a search that only offers the way back.
    await button('Найти блюдо').click();
    await typeText(page, 'фывапр');
    await page.keyboard.press('Enter');
    await press('Перейти в ресторан');
    await see('Где забрать');
    // From the list it opens in the same way.
    await open('/restaurants');
    await page
      .getByTestId(/^RestaurantListCard\.901/)
      .first()
      .click();
    await see('Где забрать');
    // The restaurant's page uses the choice from the cart too.
    const deliveryMethod = (name: string) => page.getByRole('tab', {name}).filter({visible: true});
    await deliveryMethod('Доставка').click();
    await see(/^Привезём за/);
    await page.getByText('Где забрать').filter({visible: true}).waitFor({state: 'hidden'});
    await deliveryMethod('Самовывоз').click();
    await see('Где забрать');
    await see(/^Самовывоз сегодня/);
  },
  {hasReducedMotion: true},
);
