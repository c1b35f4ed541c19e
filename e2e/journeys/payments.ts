import {customers} from '../../service/world/customers';
import {journey} from '../journey';
import {haveSignedIn} from '../sign-in';

const TOOLS = 'GET /orders/*/payment_tools';

journey('a customer chooses a payment method, and the order has the one on the screen', async traveller => {
  const {page, service, open, see, button, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  // At noon no store is in its rush hour, which would raise the price of delivery.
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

  // If the payment methods don't load, the checkout opens anyway, and says so.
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

  // If the order doesn't accept the choice, the previous one is selected again.
  await service.fail('PUT /orders/*/store', 500, undefined, {times: 1});
  await tool(/1085$/).click();
  await see('Не получилось сохранить способ оплаты');
  await isChosen(/5536$/);

  // In the full list, a method that needs an explanation shows it once.
  await page.getByText('Все', {exact: true}).filter({visible: true}).first().click();
  await page.getByTestId('PaymentTools.BottomSheetHeader').waitFor();
  await page.getByRole('radio', {name: /QR/}).filter({visible: true}).last().click();
  await see('Откройте приложение банка');
  await page.getByText('Понятно', {exact: true}).filter({visible: true}).first().click();
  await isChosen(/QR/);
});
