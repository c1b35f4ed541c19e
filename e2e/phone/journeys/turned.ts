import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a customer with a turned phone finds nothing under its camera', async customer => {
  const {start, tap, see, answerDialog} = customer;
  const phone = await start({screenSize: 'turned'});
  await tap('Профиль');
  await signInByPhone(customer);
  phone.device.emit('open-address', '/');
  await tap('Капуста и Ко');
  await tap('Добавить в корзину: Томаты сливовидные');
  phone.device.emit('open-screen', {name: 'CartScreen'});
  await see('500 г');
  await tap('Очистить корзину');
  await answerDialog('Очистить');
  await see('В корзине пусто');
});
