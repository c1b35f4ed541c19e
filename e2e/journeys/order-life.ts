import {ANNA} from '../customer';
import {journey} from '../journey';
import {LEV, placeOrder} from '../place-order';
import {haveSignedIn} from '../sign-in';

journey('an order moves on before the eyes of whoever waits for it', async traveller => {
  const {page, see, button, service, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);

  await service.slow('GET /orders/*/state', 5000, {times: 1});
  await placeOrder(traveller);
  await see('Приняли заказ');
  // Nobody touches the page.
  await service.moveClock(25);
  await see('Собираем заказ');

  // What is collected shows line by line, also when the first try fails.
  await service.fail('GET /shipments/*/assembly_items', 503, undefined, {times: 1});
  await page.getByTestId('OrderGoodsAll').click();
  await see('Не получилось загрузить состав заказа');
  await button('Обновить').click();
  await see('Ещё собираем');
  await see('Томаты на ветке');
  await button('Вернуться на предыдущий экран').click();

  // The courier calls somebody else.
  await button(/телефон/i).click();
  const phone = page.getByLabel('Телефон', {exact: true});
  await phone.fill('926');
  await button('Сохранить').click();
  await see('Кажется, номер телефона введён неверно');
  // Its answer is lost, and the customer thinks better of it: nobody knows which number the order has.
  await service.lost('PATCH /post-ordering/shipments/*/phone', {times: 1});
  await phone.fill('9990001122');
  await button('Сохранить').click();
  await see('Что-то пошло не так. Попробуйте ещё раз');
  await phone.fill(LEV);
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
  'a courier who sets off pushes nothing away: the map comes above what is being read',
  async traveller => {
    const {page, open, see, service} = traveller;
    await haveSignedIn(traveller, ANNA);
    await open('/orders');
    await page.getByText('Капуста и Ко, сегодня').first().click();
    await see('Итого');
    const placeOf = async () => (await page.getByTestId('OrderDetails').boundingBox())!.y;
    const before = await placeOf();
    await service.moveClock(46);
    await page.getByTestId('DeliveryMap').waitFor({state: 'attached'});
    const moved = (await placeOf()) - before;
    // Who brings it takes a row, the map nearly half of the screen.
    if (Math.abs(moved) > 150) throw new Error(`The page has moved by ${moved} points`);
  },
);
