import {customers} from '../../../service/world/customers';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('an order is paid in the bank’s app, after a refusal there', async traveller => {
  const {service, start, see, tap} = traveller;
  await service.setClock('12:00');
  const {device} = await start();
  await tap('Профиль');
  await signInByPhone(traveller, customers.payer.phone);
  await see('Выйти');
  const phone = await start({kept: device.kept, link: 'lumeco://retailer/3'});
  /** What the customer does in the bank's app, which then leads back. */
  const decide = async (decision: 'yes' | 'no') => {
    const page = new URL(await phone.outside());
    phone.device.setAppState('background');
    const body = new URLSearchParams({...Object.fromEntries(page.searchParams), decision});
    const answer = await fetch(page.origin + page.pathname, {method: 'POST', redirect: 'manual', body});
    phone.follow(answer.headers.get('location') ?? '');
  };
  await tap('Добавить в корзину: Томаты сливовидные');
  for (let packs = 1; packs < 12; packs++) await tap('Добавить ещё: Томаты сливовидные');
  phone.device.emit('open-screen', {name: 'CartScreen'});
  await tap('К оформлению');
  await see('Способ оплаты');
  await tap('Приложение банка');
  await tap('Оплатить');
  await decide('no');
  await see(/Банк отклонил оплату/);
  await tap('Оплатить');
  await decide('yes');
  await see('Заказ оформлен');
});
