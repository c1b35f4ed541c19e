import {PAY_BUTTON} from '../customer';
import {addToCart} from '../goods';
import {journey} from '../journey';
import {prepareSession} from '../sign-in';

journey(
  'a customer searches for a restaurant that is open late at night',
  async ({page, service, open, see}) => {
    const list = page.getByTestId('RESTAURANTS_LIST').filter({visible: true});
    const home = page.getByTestId('RestaurantScreenWrapper').filter({visible: true});
    const closed = list.getByRole('button', {name: /^Закрыто\./}).first();
    const modal = page.getByTestId(/^RESTAURANT_PAUSED_MODAL/).first();

    // At first the list doesn't load.
    await service.setClock('23:50');
    await service.fail('GET /restaurants', 500);
    await open('/restaurants');
    await see('Рестораны не загрузились');
    await service.clearFaults();
    await list.getByRole('button', {name: 'Обновить'}).click();

    // A closed restaurant says so, and the list stays at the same place.
    while (!(await closed.isVisible())) {
      await page.mouse.wheel(0, 600);
      await page.waitForTimeout(50);
    }
    await closed.click();
    await see('Пока можно только собрать корзину');
    await page.getByText('Выбрать другой ресторан').click();
    await modal.waitFor({state: 'detached'});
    await closed.waitFor();

    // A dish of an open restaurant opens with one press. Back leads to the menu, and then to the list.
    await list.getByText('Шаурма за углом').first().scrollIntoViewIfNeeded();
    await list
      .getByRole('button', {name: /^Пита с фалафелем/})
      .first()
      .click();
    const dish = page.getByTestId('RestaurantProductDetailsScreen').filter({visible: true});
    await dish.getByText('Пита с фалафелем').first().waitFor();
    await dish.getByRole('button', {name: 'Закрыть'}).click();
    await home.getByText('Шаурма за углом').first().waitFor();
    await page.goBack();
    await list.waitFor();
  },
);

journey(
  'a restaurant that closes during the checkout shows when it opens, and the dishes stay in the cart',
  async customer => {
    const {page, service, open, see, button, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    await service.setClock('23:20');
    await prepareSession(customer);
    await addToCart(customer, 'Обед в коробке: лапша, рис, гёдза', 2, {retailerId: 9, storeId: 901});
    await open('/checkout?store=901');
    await page.getByRole('radio', {name: /^Сегодня, .*мин/, checked: true}).waitFor();

    await service.setClock('23:40');
    await button(PAY_BUTTON).click();
    await see('Ресторан уже закрылся и\u00a0не\u00a0примет заказ');
    await see(/^Сейчас закрыто, откроется завтра в\s10:00/);
    await see('2 шт');
  },
);
