import {signInByPhone} from '../../customer';
import {retryCheck} from '../../retry-check';
import {journey} from '../journey';

journey('a customer turns the phone, and finds nothing under its camera', async customer => {
  const {service, start, tap, see} = customer;
  const phone = await start({screenSize: 'turned'});
  await tap('Профиль');
  phone.turn('usual');
  await signInByPhone(customer);
  phone.turn('turned');
  phone.device.emit('open-address', '/');
  await tap('Капуста и Ко');
  phone.turn('usual');
  await tap('Добавить в корзину: Томаты сливовидные');
  await see(/^Перейти в корзину/);
  phone.turn('turned');
  await phone.tap(/^Перейти в корзину/);

  await service.hang('POST /shared_carts');
  await tap('Поделиться корзиной');
  await retryCheck(() => {
    if (phone.isPressable('Закрыть корзину')) throw new Error("The loader doesn't cover the whole screen");
  });
});
