import {ANNA, signInByPhone} from '../../customer';
import {journey} from '../journey';

journey(
  'a customer sees active orders on the main page, and reports that they are at the store',
  async customer => {
    const {start, getPhone, reopen, tap, see} = customer;
    await start({link: 'lumeco://profile'});
    await signInByPhone(customer, ANNA);
    await tap('История заказов');
    await see('Отменён');
    await getPhone().tap(/Статус — Приедет/);
    await see('Позвонить курьеру');
    await getPhone().touchMap(0.001);

    await reopen();
    await see('Приняли заказ');
    await tap('Я на месте');
    await see('Сообщили, что вы здесь');

    // The order's own page shows it too.
    await tap('Можно забирать');
    await see('Где забрать');
    await see('Сообщили, что вы здесь');
  },
);
