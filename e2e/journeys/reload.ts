import {customers} from '../../service/world/customers';
import {PAY} from '../customer';
import {haveInCart} from '../goods';
import {journey} from '../journey';
import {haveSignedIn} from '../sign-in';

journey('a customer on a train reloads the checkout: nothing is lost or ordered twice', async traveller => {
  const {page, open, see, service, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).first();

  await service.setClock('12:00');
  await haveSignedIn(traveller, customers.payer.phone);
  await haveInCart(traveller, 'Томаты на ветке', 8);
  await open('/cart');
  await button(/К оформлению/).click();
  await page.waitForURL(/checkout/);
  await page.reload();

  // What was typed is still there, and no other script of the page can read it.
  await see('Способ оплаты');
  await page.getByLabel('Комментарий курьеру').fill('Код на калитке 36');
  await page.getByLabel('Подъезд', {exact: true}).fill('7');
  await page.waitForTimeout(1000);
  await page.reload();
  await see('Код на калитке 36');
  if ((await page.getByLabel('Подъезд', {exact: true}).inputValue()) !== '7')
    throw new Error('What was typed is lost');

  // The order is placed, its answer gets lost, and the app ends: the next start shows the order.
  await page.getByText('Карта •• 4410').click();
  await service.lost('POST /orders/*/completion', {times: 1});
  await button(PAY).click();
  await see('Оформляем заказ');
  while ((await service.requests('POST /orders/*/completion')).length === 0) await page.waitForTimeout(50);
  await page.reload();
  await see('Приняли заказ');
  await see('Код на калитке 36');
  const placed = await service.requests('POST /orders/*/completion');
  if (placed.filter(({status}) => status === 200).length !== 1) throw new Error('There must be one order');
  await open('/cart');
  await see('В корзине пусто');
});

journey('a page that was reloaded closes to where it had been opened', async ({page, open, see}) => {
  const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).first();
  await open('/retailer/3');
  await button(/^Томаты на ветке.+цена/).click();
  await page.waitForURL('**/product/*');
  await page.reload();
  await button('Закрыть').click();
  await page.waitForURL('**/home?retailer=3');
  await see(/^Привезём/);
  // That shop is one page for the browser, however one has come to it.
  await page.goBack();
  await page.waitForURL(address => address.pathname === '/');
});
