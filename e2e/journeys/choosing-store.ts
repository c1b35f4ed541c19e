import {journey} from '../journey';

journey(
  'a chosen shop stays until another one is, on a lost network too, and a link opens its own',
  async ({open, page, context, see, service, allowErrors}) => {
    allowErrors(/Failed to load resource/);
    const arrow = page
      .getByRole('button', {name: /^Вернуться/})
      .filter({visible: true})
      .last();
    await service.setClock('14:00');
    await open();
    await page.getByText('Все магазины').click();
    await see('Бодрый барсук');
    // A shop that delivers to the chosen address opens without asking anybody.
    await context.setOffline(true);
    await page.getByText('Бодрый барсук').click();
    await see('Привезём за 30–45\u00a0мин');
    await context.setOffline(false);

    await arrow.click();
    await page.getByRole('tab', {name: 'В пункт выдачи'}).click();
    await service.unreachable('/carts/*');
    await page.getByText('Телега').click();
    await see(/Не\sполучилось/);
    await service.clearFaults();
    await page.getByText('Телега').click();
    await see(/Можно забрать/);

    await arrow.click();
    await arrow.click();
    await see(/Можно забрать/);

    await open('/retailer/6');
    await see('Мята и ромашка');
  },
);
