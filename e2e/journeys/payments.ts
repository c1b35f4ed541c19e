import {customers} from '../../service/world/customers';
import {journey} from '../journey';
import {haveSignedIn} from '../sign-in';

const TOOLS = 'GET /orders/*/payment_tools';

journey('a customer chooses how to pay, and the order has what the screen shows', async traveller => {
  const {page, service, open, see, button, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  // At noon no shop has its rush, which raises the price of a delivery.
  await service.setClock('12:00');
  await haveSignedIn(traveller, customers.payer.phone);
  await open('/retailer/3');
  const add = page.getByRole('button', {name: /^Добавить .+: Томаты сливовидные$/}).first();
  for (let i = 0; i < 12; i++) await add.evaluate(button => (button as HTMLElement).click());
  await see(/бесплатн/);

  const tool = (name: string | RegExp) => page.getByRole('radio', {name}).filter({visible: true}).first();
  const isChosen = async (name: string | RegExp) => {
    await tool(name).and(page.locator('[aria-checked=true]')).waitFor();
  };
  const savedId = async () => {
    const written = await service.requests('PUT /orders/*/store');
    const ids = written.map(({body}) => (body as {order: {paymentToolId?: string}}).order.paymentToolId);
    return ids.findLast(id => id !== undefined);
  };

  // The tools can't be had at first: the checkout opens all the same, and says so.
  await service.fail(TOOLS, 500);
  await open('/cart');
  await button(/оформлению/i).click();
  await see('Оплатить заказ не получится');
  await service.clearFaults();
  await page.getByText('Обновить', {exact: true}).filter({visible: true}).first().click();
  await isChosen(/4410$/);

  while (!(await savedId())) await page.waitForTimeout(50);
  const first = await savedId();
  await tool(/5536$/).click();
  await isChosen(/5536$/);
  while ((await savedId()) === first) await page.waitForTimeout(50);

  // A choice that the order doesn't take is no choice.
  await service.fail('PUT /orders/*/store', 500, undefined, {times: 1});
  await tool(/1085$/).click();
  await see('Не получилось сохранить способ оплаты');
  await isChosen(/5536$/);

  // The whole list; what needs a word before it is used says it once.
  await page.getByText('Все', {exact: true}).filter({visible: true}).first().click();
  await page.getByTestId('PaymentTools.BottomSheetHeader').waitFor();
  await page.getByRole('radio', {name: /QR/}).filter({visible: true}).last().click();
  await see('Откройте приложение банка');
  await page.getByText('Понятно', {exact: true}).filter({visible: true}).first().click();
  await isChosen(/QR/);
});
