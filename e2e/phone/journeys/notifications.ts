import {setTimeout as sleep} from 'node:timers/promises';
import {ANNA, signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a customer at the end of the notifications gets the older ones after a reload', async customer => {
  const {start, see, gone, tap, service} = customer;
  const phone = await start({link: 'lumeco://profile'});
  await signInByPhone(customer, ANNA);
  const waitForRequests = async (requests: string, count: number) => {
    while ((await service.requests(requests)).filter(({status}) => status).length < count) await sleep(50);
  };
  phone.openLink('lumeco://history_notifications');
  await see('Заказ доставлен');
  await waitForRequests('POST /notifications/read', 1);
  await tap('Вернуться назад');
  await gone('Заказ доставлен');

  // The list of the last visit is visible while it reloads.
  await service.delayRequest('GET /notifications', 3000, {times: 1});
  phone.openLink('lumeco://history_notifications');
  await see('Заказ доставлен');
  while (await phone.scrollDown()) await sleep(50);
  await waitForRequests('GET /notifications', 3);
});
