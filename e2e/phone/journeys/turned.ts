import {setTimeout as sleep} from 'node:timers/promises';
import {signInByPhone} from '../../customer';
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
  // The loader covers the whole screen.
  while (phone.isPressable('Закрыть корзину')) await sleep(50);
});
