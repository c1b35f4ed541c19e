import {ANNA, signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a parcel leaves with a courier, and is called off', async traveller => {
  const {start, service, getPhone} = traveller;
  await service.setClock('12:00');
  await start({link: 'lumeco://profile'});
  await signInByPhone(traveller);
  const {follow, tap, see, gone, fill} = getPhone();
  follow('lumeco://daas_main');
  await tap('Куда: Укажите адрес');
  await fill('Улица и\u00a0дом', 'ямашева 46');
  await tap(/^проспект Ямашева 46/);
  await tap('Доставить сюда');
  await tap(/^К.оформлению$/);
  await fill('Телефон', ANNA);
  await tap('Далее');
  await tap('Вызвать курьера');
  await see('Ищем курьера');
  await tap('Отменить');
  await see('Отменить заказ?');
  await tap('Да');
  await gone('Отменить заказ?');
  await see(/^(Отменяем заказ|Заказ отменён)$/);
});
