import {ALL_STORES_BUTTON, MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';

journey(
  'a customer opens a store offline, reads an error if one can’t be chosen, and opens one by link',
  async ({open, page, context, see, button, service}) => {
    const press = (text: string) => page.getByText(text).filter({visible: true}).click();
    const arrow = page
      .getByRole('button', {name: /^Вернуться/})
      .filter({visible: true})
      .last();
    await service.setClock('14:00');
    await Promise.all([page.waitForResponse(/\/restrictions/), open()]);
    await page.getByRole('button', {name: ALL_STORES_BUTTON}).click();
    await see(/^30–45\sмин · доставка 0–/);
    // The code of the next screens and the age restrictions load only after the first page.
    await page.waitForLoadState('networkidle');
    // A store that delivers to the chosen address opens without a request.
    await context.setOffline(true);
    await press('Бодрый барсук');
    await see('Привезём за 30–45\u00a0мин');
    await context.setOffline(false);

    await arrow.click();
    await page.getByRole('tab', {name: 'В пункт выдачи'}).click();
    await service.unreachable('/carts/*');
    await press('Телега');
    await see(/^Не\sполучилось открыть магазин/);
    await service.clearFaults();
    await press('Телега');
    await see(/^Самовывоз \S+, \d/);

    await arrow.click();
    await arrow.click();
    await see(MAIN_PAGE_TEXT);

    await open('/retailer/6');
    await see('Мята и ромашка');

    // If the cart is for pickup, opening the store again must not change it to delivery.
    await open('/retailer/2');
    await button(/^Добавить в корзину:/).click();
    await button(/^Перейти в корзину/).click();
    // The tab is selected at once. A customer who leaves before the server knows that finds the previous
    // method.
    const cartChanged = page.waitForResponse(
      response => response.request().method() === 'PUT' && response.url().includes('/carts/'),
    );
    await page.getByRole('tab', {name: 'Самовывоз'}).filter({visible: true}).click();
    await page.getByRole('tab', {name: 'Самовывоз', selected: true}).waitFor();
    await cartChanged;
    await open();
    await press('Бодрый барсук');
    await see(/^Самовывоз \S+, \d/);
  },
  {hasReducedMotion: true},
);
