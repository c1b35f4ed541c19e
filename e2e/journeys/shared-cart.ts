import {journey} from '../journey';

journey('a customer shares a cart, and whoever gets the link takes all of it', async traveller => {
  const {page, service, open, see, allowErrors} = traveller;
  await service.setClock('12:00');
  const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).last();

  // Another shop's goods go to the nearest pickup point, back to the door, and there again.
  await open('/retailer/1');
  // The main page, which shows for a moment first, has goods, too.
  const shop = page.getByRole('group', {name: 'Телега'});
  await shop
    .getByRole('button', {name: /^Добавить в корзину/})
    .last()
    .click();
  await button(/^Перейти в корзину/).click();
  for (const [way, address] of [
    ['В пункт выдачи', 'улица Декабристов, 125'],
    ['Доставка', 'улица Баумана, 36'],
    ['В пункт выдачи', 'улица Декабристов, 125'],
  ] as const) {
    await page.getByRole('tab', {name: way}).filter({visible: true}).click();
    await see(address);
  }

  await open('/retailer/3');
  const add = button(/^Добавить .+: Томаты розовые$/);
  for (let packs = 0; packs < 2; packs++) await add.click();
  await button(/^Перейти в корзину/).click();

  // What can't be done now is said, and can be done later.
  allowErrors(/503|404/);
  await service.fail('POST /shared_carts', 503, undefined, {times: 1});
  await button('Поделиться корзиной').click();
  await see('Сейчас ссылку не создать');
  const made = page.waitForResponse(/shared_carts$/);
  await button('Поделиться корзиной').click();
  const {data} = await (await made).json();
  await see('Ссылка скопирована');

  // Together with what the customer has already.
  const address = new URL(data.shortUrl).pathname;
  await open(address);
  await see('С вами поделились корзиной');
  await see('Томаты розовые');
  await button('Добавить в свою').click();
  await button(/^К оформлению.*479,60/).waitFor();
  // This shop only delivers, wherever the customer collects the rest.
  await see('улица Баумана, 36');

  await service.moveClock(31 * 24 * 60);
  await open(address);
  await see('Кажется, срок жизни ссылки истек');
  await button('Перейти на главную').click();
  await page.getByText('Ничего не нашлось').waitFor({state: 'hidden'});
  await see('Рестораны');
});
