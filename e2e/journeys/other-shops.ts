import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';

journey('a customer finds a lower price in another store, adds it and goes there', async customer => {
  const {page, service, open, see} = customer;
  const block = page.getByTestId('AlternativePricesBlock');
  const sheet = page.getByTestId('ALTERNATIVE_PRICES_MODAL');
  const removeButtonIn = (place: typeof block) => place.getByRole('button', {name: /^Убрать: .*Телега/});

  await open('/product/30111168');
  await block.getByRole('button', {name: /^Добавить.*Телега/}).click();
  await removeButtonIn(block).waitFor();

  // The list of all stores: if the request fails, the known ones stay.
  await service.fail('GET /alternative_prices/offers', 500);
  await block.getByRole('button', {name: /^Смотреть всё/}).click();
  await removeButtonIn(sheet).click();
  await removeButtonIn(sheet).waitFor({state: 'detached'});
  await page.keyboard.press('Escape');
  await sheet.waitFor({state: 'detached'});

  await block.getByTestId('Alternative.101').click();
  await page.getByRole('button', {name: /^Добавить и\s+перейти в\s+магазин$/}).dblclick();
  await page.waitForURL('**/home?retailer=1');
  await see('Привезём за');
  await page.getByRole('button', {name: 'Вернуться на предыдущий экран'}).click();
  await see(MAIN_PAGE_TEXT);
});
