import {setTimeout as pause} from 'node:timers/promises';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a link adds products to an order, until the customer returns from its store', async customer => {
  const {os, start, tap, see, gone, service, getPhone} = customer;
  const back = async () => (os === 'android' ? getPhone().pressBack() : tap('Вернуться на предыдущий экран'));
  await service.setClock('12:00');
  await start({link: 'lumeco://profile'});
  await signInByPhone(customer);
  await tap('История заказов');
  await tap('Приняли заказ');
  await see('Добавить товары в заказ');
  const waitForOrderPath = async (): Promise<string> => {
    const [request] = await service.requests('GET /post-ordering/shipments/*');
    return request?.path ?? pause(100).then(waitForOrderPath);
  };
  const number = (await waitForOrderPath()).split('/').at(-1)!;

  const link = `lumeco://order/${number.split('-')[0]}/shipment/${number}/add_items`;
  await start({link, storage: getPhone().device.storage});
  await see('Добавляем к заказу');
  await tap('Овощи и фрукты');
  await tap('Овощи');
  await tap('Добавить к заказу: Морковь молодая');
  await see('Добавить товар к заказу?');
  await tap('Добавить');
  await see('Товар добавлен в заказ');
  await tap('Супер!');
  await back();
  await tap('Готово');
  await see('Добавили к заказу. Привезём всё вместе');
  await gone('Добавляем к заказу');

  // Another link opens the same store, and products are now added to the cart instead of the order.
  getPhone().openLink(link);
  await see('Добавляем к заказу');
  getPhone().openLink('lumeco://retailer/3');
  await gone('Добавляем к заказу');
  await tap('Добавить в корзину: Томаты сливовидные');
  await see('Добавить ещё: Томаты сливовидные');
});
