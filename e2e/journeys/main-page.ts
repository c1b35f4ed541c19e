import {MAIN_PAGE} from '../home';
import {journey} from '../journey';

journey('the main page waits for the network, keeps its place, and follows the address', async traveller => {
  const {page, service, open, see, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  const list = page.getByTestId('MainPage');
  const scrolledTo = () => list.evaluate(({scrollTop}) => scrollTop);
  const changeAddress = async (typed: string, found: RegExp) => {
    await page.getByRole('button', {name: /^Изменить адрес:/}).click();
    await page.getByTestId('AddressInput').click();
    await page.getByTestId('AddressInput').fill(typed);
    await page.getByRole('button', {name: found}).click();
    await page.getByText('Доставить сюда').click();
  };

  await service.unreachable('GET /shelves');
  await open();
  await see('Не\u00a0получилось загрузить магазины');
  await service.clearFaults();
  await page.getByRole('button', {name: 'Обновить'}).click();
  await see(MAIN_PAGE);

  // Whoever comes back from a shop finds the page as they left it, and nobody asks for it again.
  // The last shelf: with it the page has its full length.
  await page.getByTestId('Shelf.pickup.Scroll').waitFor();
  const shop = page.getByRole('button', {name: /^Рыбка Плюх/}).last();
  await shop.scrollIntoViewIfNeeded();
  const place = await scrolledTo();
  await shop.click();
  await page.waitForURL('**/home?retailer=*');
  const asked = (await service.requests('GET /shelves')).length;
  await page.getByRole('button', {name: 'Вернуться на предыдущий экран'}).click();
  await page.waitForURL(({pathname}) => pathname === '/');
  if (place === 0 || (await scrolledTo()) !== place)
    throw new Error(`The page has moved to ${await scrolledTo()}`);
  if ((await service.requests('GET /shelves')).length > asked) throw new Error('The page was loaded again');

  // Another address is another page.
  await list.evaluate(element => element.scrollTo(0, 0));
  await changeAddress('родниковая 10', /^Родниковая улица 10,/);
  await see(/^Сюда пока никто не\sдоставляет/);
  await page.getByRole('button', {name: 'Изменить адрес', exact: true}).click();
  await page.goBack();
  await changeAddress('баумана 36', /^улица Баумана 36,/);
  await see(MAIN_PAGE);
});
