import {setTimeout as sleep} from 'node:timers/promises';
import {ANNA, signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a customer opens the support chat from an order, and by a link', async customer => {
  const {start, tap, see, gone, service} = customer;
  const phone = await start({link: 'lumeco://profile'});
  await signInByPhone(customer, ANNA);
  await tap('История заказов');
  await tap('Готовим заказ');
  await tap('Помощь с заказом');
  await see('Чат с поддержкой');
  await tap('Другие способы связи');
  await tap('Telegram');
  if (!(await phone.waitForOpenedUrl()).endsWith('/support/telegram'))
    throw new Error("The button didn't open the support chat in Telegram");
  await tap('Закрыть');
  await tap('Закрыть чат');
  await gone('Чат с поддержкой');

  phone.openLink('lumeco://chat');
  await see('Чат с поддержкой');
  // Each visit has a separate session.
  const getSessions = () => service.requests('POST /support/chat_sessions');
  while ((await getSessions()).filter(({status}) => status === 200).length < 2) await sleep(50);
});
