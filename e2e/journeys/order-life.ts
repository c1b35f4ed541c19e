import {customers} from '../../service/world/customers';
import {ANNA} from '../customer';
import {journey} from '../journey';
import {placeOrder} from '../place-order';
import {prepareSession} from '../sign-in';

journey('a customer sees each new status of an order without reloading', async customer => {
  const {page, see, button, service} = customer;

  await service.delayRequest('GET /orders/*/state', 5000, {times: 1});
  await placeOrder(customer);
  await see('Приняли заказ');
  // The page updates without a press.
  await service.moveClock(25);
  await see('Собираем заказ');

  // The collected products appear row by row, even if the first request fails.
  await service.fail('GET /shipments/*/assembly_items', 503, undefined, {times: 1});
  await page.getByTestId('OrderGoodsAll').click();
  await see('Не получилось загрузить состав заказа');
  await button('Обновить').click();
  await see('Ещё собираем');
  await see('Томаты на ветке');
  await button('Вернуться на предыдущий экран').click();

  // The courier must call another number.
  await button(/телефон/i).click();
  const phone = page.getByLabel('Телефон', {exact: true});
  await phone.fill('926');
  await button('Сохранить').click();
  await see('Кажется, номер телефона введён неверно');
  // The response is lost, and the customer enters another number, so the app doesn't know which one the order
  // has.
  await service.loseResponse('PATCH /post-ordering/shipments/*/phone', {times: 1});
  await phone.fill('9990001122');
  await button('Сохранить').click();
  await see('Что-то пошло не так. Попробуйте ещё раз');
  await phone.fill(customers.payer.phone);
  await button('Сохранить').click();
  await see('Вы поменяли телефон для связи');
  await see('+7 926 000-00-22');

  await button(/телефон/i).click();
  await phone.fill('9161234567');
  await button('Вернуться на предыдущий экран').click();
  await page.getByRole('alertdialog').getByText('Сохранить', {exact: true}).click();
  await see('Вы поменяли телефон для связи');
  await see('+7 916 123-45-67');
});

journey(
  'when the courier sets off, the map appears above what the customer reads',
  async customer => {
    const {page, open, see, service} = customer;
    await prepareSession(customer, ANNA);
    await open('/orders');
    await page.getByText('Капуста и Ко, сегодня').first().click();
    await see('Итого');
    const readTop = async () => (await page.getByTestId('OrderDetails').boundingBox())!.y;
    const before = await readTop();
    await service.moveClock(46);
    await page.getByTestId('DeliveryMap').waitFor({state: 'attached'});
    const moved = (await readTop()) - before;
    // The row with the courier may appear, but the map would take nearly half of the screen.
    if (Math.abs(moved) > 150) throw new Error(`The text has moved by ${moved} points`);
  },
  {hasReducedMotion: true},
);
