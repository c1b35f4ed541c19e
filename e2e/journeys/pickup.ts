import {journey} from '../journey';

journey(
  'a customer finds a shop to collect from, near or in the whole town, and takes it',
  async traveller => {
    const {page, service, open, see, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    const shop = (name: string) => page.getByTestId(/SelectRetailerButtonWrapper/).filter({hasText: name});
    const place = (name: string) => page.getByRole('button', {name: `Где искать: ${name}`});
    const chooseCity = async (from: string, to: string) => {
      await place(from).last().click();
      const city = page.getByRole('radio', {name: to});
      await city.click();
      await city.waitFor({state: 'detached'});
      await place(to).last().waitFor();
    };

    // Without a connection the list says so, and comes when it is asked for again.
    await service.unreachable('GET /retailers/nearest');
    await open('/pickup');
    await see('Что-то не так с интернетом');
    await service.clearFaults();
    await page.getByRole('button', {name: 'Обновить'}).click();
    await shop('Телега').waitFor();

    // An answer for the category before must not undo the newer one.
    await service.slow('GET /retailers/nearest', 700);
    await page.getByText('Зоотовары').filter({visible: true}).click();
    await page.getByText('Лекарства').click();
    await shop('Ёж и пилюля').waitFor();
    await page.waitForTimeout(1000);
    await shop('Хвост трубой').waitFor({state: 'detached'});
    await service.clearFaults();
    await page.getByText('Лекарства').click();
    await shop('Телега').waitFor();

    // The chosen city outlives a restart, and can be given up again.
    await chooseCity('Магазины рядом', 'Кленовск');
    await page.reload();
    await place('Кленовск').waitFor();
    await shop('Телега').click();
    await see('улица Пушкина, 12');
    await chooseCity('Кленовск', 'Магазины рядом');
    await see('Пункты выдачи');

    // A place that can't be taken now leaves the customer where they can try again.
    await service.fail('PUT /carts/*/store', 500);
    await page.getByText('улица Пушкина, 12').click();
    await see('Не\u00a0получилось');
    await service.clearFaults();
    await page.getByText('улица Пушкина, 12').click();
    await page.waitForURL('**/home?retailer=*');
    await see('улица Пушкина, 12');

    // The way back leads to the list, which knows where the customer collects now. An only place is taken at once.
    await page.goBack();
    await shop('Телега').filter({hasText: 'улица Пушкина, 12'}).waitFor();
    await shop('Рыбка Плюх').click();
    await page.waitForURL('**/home?retailer=*');
    await see('улица Бутлерова, 21');
  },
);
