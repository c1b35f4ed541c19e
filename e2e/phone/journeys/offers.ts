import {setTimeout as sleep} from 'node:timers/promises';
import {enableCheckoutOffers} from '../../customer';
import {journey} from '../journey';
import {pause} from '../pause';

journey('more products are offered before the checkout', async ({service, start, tap, see, gone}) => {
  await service.setClock('12:00');
  await enableCheckoutOffers(service);
  const phone = await start({link: 'lumeco://retailer/3'});
  await tap('Добавить в корзину: Томаты сливовидные');
  for (let packs = 1; packs < 12; packs++) await tap('Добавить ещё: Томаты сливовидные');
  phone.device.emit('open-screen', {name: 'CartScreen'});
  // The customer doesn't wait for offers that load later than the cart.
  await service.hold('GET /carts/*');
  await tap('К оформлению');
  const getOffers = () => service.requests('POST /recommendations/*cart_before_checkout');
  while (!(await getOffers()).some(({status}) => status === 200)) await sleep(50);
  // On a slow phone, the products are there before the bottom sheet gets its height.
  const continueAnimations = phone.holdAnimations();
  await service.clearFaults();
  await pause(1000);
  continueAnimations();
  await see('Добавить к заказу?');
  await tap('Пропустить');
  await see('Войти по номеру телефона');
  await gone('Добавить к заказу?');
});
