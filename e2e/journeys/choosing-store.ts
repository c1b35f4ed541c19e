import {ALL_SHOPS, MAIN_PAGE} from '../home';
import {journey} from '../journey';

journey(
  'a shop opens on a lost network too, one that can’t be chosen says so, and a link opens its own',
  async ({open, page, context, see, button, service, allowErrors}) => {
    allowErrors(/Failed to load resource/);
    const press = (text: string) => page.getByText(text).filter({visible: true}).click();
    const arrow = page
      .getByRole('button', {name: /^Вернуться/})
      .filter({visible: true})
      .last();
    await service.setClock('14:00');
    await open();
    await page.getByRole('button', {name: ALL_SHOPS}).click();
    await see(/^30–45\sмин · доставка 0–/);
    // The next pages' code and what is sold to adults only come once the first page is there.
    await page.waitForLoadState('networkidle');
    // A shop that delivers to the chosen address opens without asking anybody.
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
    await see(MAIN_PAGE);

    await open('/retailer/6');
    await see('Мята и ромашка');

    // What the cart has the customer collect no courier brings, because the shop was opened anew.
    await open('/retailer/2');
    await button(/^Добавить в корзину:/).click();
    await button(/^Перейти в корзину/).click();
    // The tab is chosen at once; whoever leaves before the service knows finds the former way.
    const moved = page.waitForResponse(
      response => response.request().method() === 'PUT' && response.url().includes('/carts/'),
    );
    await page.getByRole('tab', {name: 'Самовывоз'}).filter({visible: true}).click();
    await page.getByRole('tab', {name: 'Самовывоз', selected: true}).waitFor();
    await moved;
    await open();
    await press('Бодрый барсук');
    await see(/^Самовывоз \S+, \d/);
  },
);
