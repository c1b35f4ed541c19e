import {setTimeout as sleep} from 'node:timers/promises';
import {signInByPhone, waitForOrders} from '../../customer';
import {journey} from '../journey';

const PAUSE_MS = 1000;

journey('a customer leaves a rating while it is being sent, and reopens it by a link', async customer => {
  const {os, start, tap, see, gone, service, getPhone} = customer;
  const leave = async () => (os === 'android' ? getPhone().pressBack() : tap('Закрыть'));
  await start({link: 'lumeco://profile'});
  await signInByPhone(customer);
  await waitForOrders(service);
  await service.setClock('13:00');
  await tap('История заказов');
  await tap('Оценить');
  await tap('3 из 5');
  await tap('Забыли товар');
  await service.hold('POST /separate_reviews');
  await tap('Отправить');
  await leave();
  await see('История заказов');
  await service.clearFaults();
  await sleep(PAUSE_MS);
  await see('История заказов');
  await gone('Оценить');

  const [request] = await service.requests('GET /separate_reviews/*');
  const number = request!.path.split('/').at(-1)!;
  const link = `lumeco://feedback/${number.split('-')[0]}?shipmentNumber=${number}`;
  await start({link, storage: getPhone().device.storage});
  await see('Что не понравилось?');
  await tap('Отправить');
  await see('Работали над заказом');
  await leave();
  await gone('Работали над заказом');
});

journey('a customer who likes an order is also asked to rate the app', async customer => {
  const {start, tap, see, gone, service} = customer;
  const {device} = await start({link: 'lumeco://profile'});
  await signInByPhone(customer);
  await waitForOrders(service);
  await service.setClock('13:00');
  await tap('История заказов');
  await tap('Оценить');
  await tap('5 из 5');
  await tap('Отправить');
  await see('Работали над заказом');
  await tap('Закрыть');
  // Nothing opens by itself above an active order, so all other orders are delivered first.
  await service.moveClock(3 * 24 * 60);
  // The question doesn't interrupt the customer now. It appears when they return to the app.
  await see('История заказов');
  await sleep(PAUSE_MS);
  device.setAppState('background');
  device.setAppState('active');
  await see('Что думаете о приложении?');
  await tap('Нравится');
  await gone('Что думаете о приложении?');
});
