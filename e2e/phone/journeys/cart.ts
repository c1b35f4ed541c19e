import {journey} from '../journey';

journey('a customer changes the number of packs in the cart, and empties it', async customer => {
  const {start, tap, see, gone} = customer;
  await customer.disableCartServiceOnIos();
  const phone = await start();
  await tap('Капуста и Ко');
  await tap('Добавить в корзину: Томаты сливовидные');
  phone.device.emit('open-screen', {name: 'CartScreen'});
  await see('К оформлению');
  await tap('Добавить ещё: Томаты сливовидные');
  await see('1 кг');
  await see(/^Корзина из капуста и ко, 279\D/);
  await phone.waitForAnnouncement('Ещё 421 ₽ до минимального заказа');
  await tap('Убрать: Томаты сливовидные');
  await see('500 г');
  await tap('Убрать: Томаты сливовидные');
  await see('В корзине пусто');
  await gone('К оформлению');
});
