import assert from 'node:assert/strict';
import {customers} from '../../service/world/customers';
import {addToCart} from '../goods';
import {MAIN_PAGE_TEXT, replaceAddress} from '../home';
import {journey} from '../journey';
import {prepareSession, signOutFromProfile} from '../sign-in';

journey('the main page loads after a retry, keeps its place, and follows the address', async customer => {
  const {page, service, open, see} = customer;
  const list = page.getByTestId('MainPage');
  const shop = page.getByRole('button', {name: /^Рыбка Плюх/}).last();
  /** Returns the scroll position, and the position of the store on the screen. */
  const readPositions = async () => [
    await list.evaluate(({scrollTop}) => scrollTop),
    Math.round((await shop.boundingBox())?.y ?? 0),
  ];
  const changeAddress = async (typed: string, found: RegExp) => {
    await page.getByRole('button', {name: /^Изменить адрес:/}).click();
    await replaceAddress(page, typed, found);
  };

  await service.unreachable('GET /shelves');
  await open();
  await see('Не\u00a0получилось загрузить магазины');
  await service.clearFaults();
  // A shelf in the middle loads last, and must not move anything.
  await service.delayRequest('POST /business_lunch/shelf', 4000, {times: 1});
  await page.getByRole('button', {name: 'Обновить'}).click();
  await see(MAIN_PAGE_TEXT);

  // After the customer returns from a store, the page has the same position and isn't loaded again. It has
  // its full height only with the last shelf, and with the banner that the first scroll adds below it.
  await page.getByTestId('Shelf.pickup.Scroll').waitFor();
  await list.evaluate(element => {
    element.scrollTop = element.scrollHeight;
  });
  await page.getByLabel(/Показать магазины$/).waitFor();
  await shop.scrollIntoViewIfNeeded();
  const positions = await readPositions();
  await shop.click();
  await page.waitForURL('**/home?retailer=*');
  const countBefore = (await service.requests('GET /shelves')).length;
  await page.getByRole('button', {name: 'Вернуться на предыдущий экран'}).click();
  await page.waitForURL(({pathname}) => pathname === '/');
  await page.getByTestId('BusinessLunchShelf').waitFor();
  const newPositions = await readPositions();
  if (positions[0] === 0 || String(newPositions) !== String(positions))
    throw new Error(
      `The scroll position and the store's position changed from ${positions} to ${newPositions}`,
    );
  if ((await service.requests('GET /shelves')).length > countBefore)
    throw new Error('The main page was requested again after the return from a store');

  // Another address has another main page.
  await list.evaluate(element => element.scrollTo(0, 0));
  await changeAddress('родниковая 10', /^Родниковая улица 10,/);
  await see(/^Сюда пока никто не\sдоставляет/);
  await page.getByRole('button', {name: 'Изменить адрес', exact: true}).click();
  await page.goBack();
  await changeAddress('баумана 36', /^улица Баумана 36,/);
  await see(MAIN_PAGE_TEXT);
});

journey(
  'a regular customer finds the last order on the main page, and each store shows its cart',
  async customer => {
    const {page, service, open, see} = customer;
    await service.setClock('12:00');
    // This customer has five orders, and none is in progress.
    await prepareSession(customer, customers.payer.phone);
    await addToCart(customer, 'Томаты на ветке', 8);
    const filled = page.getByRole('button', {name: /В.корзине \d/}).filter({visible: true});
    const read = async (count: number) => {
      await filled.nth(count - 1).waitFor();
      assert.equal(await filled.count(), count);
      return filled.evaluateAll(cards => cards.map(card => card.ariaLabel).join());
    };

    await open();
    assert.match(await read(1), /^Капуста и Ко.+В.корзине 1.товар на.\d+.₽$/s);
    await page.getByTestId('ShelfLine.repeat').click();
    await see('Выбрать всё');
    await page.getByRole('button', {name: /^Добавить в.корзину · /}).click();
    await see('К оформлению');
    for (const reload of [false, true]) {
      if (reload) await open();
      else while (new URL(page.url()).pathname !== '/') await page.goBack();
      await see(MAIN_PAGE_TEXT);
      await read(2);
    }

    // The next customer of the phone has bought nothing.
    await page.getByRole('button', {name: 'Профиль'}).click();
    await signOutFromProfile(customer);
    await page.getByRole('button', {name: 'Вернуться на главную страницу'}).click();
    await see(MAIN_PAGE_TEXT);
    await page.getByTestId('ShelfLine.repeat').waitFor({state: 'detached'});
    assert.equal(await filled.count(), 0);
  },
);
