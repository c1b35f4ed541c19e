import {ANNA, signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('the main page tells of the orders under way, and the customer is there for one', async traveller => {
  const {start, reopen, tap, see} = traveller;
  await start({link: 'lumeco://profile'});
  await signInByPhone(traveller, ANNA);
  await tap('История заказов');
  await see('Отменён');
  await tap('Вернуться на предыдущий экран');

  await reopen();
  await see('Приняли заказ');
  await tap('Я на месте');
  await see('Сообщили, что вы здесь');

  // Its own page knows it too.
  await tap('Можно забирать');
  await see('Где забрать');
  await see('Сообщили, что вы здесь');
});
