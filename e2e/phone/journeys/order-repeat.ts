import {customers} from '../../../service/world/customers';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey(
  'a link to repeat the last order opens its products, even if it is followed twice',
  async customer => {
    const {start, tap, see} = customer;
    const phone = await start({link: 'lumeco://profile'});
    await signInByPhone(customer, customers.payer.phone);
    await tap('Вернуться на главную страницу');
    await tap('Капуста и Ко');
    await tap('Добавить в корзину: Томаты сливовидные');
    phone.device.emit('open-screen', {name: 'CartScreen'});
    await see('Убрать: Томаты сливовидные');

    phone.openLink('lumeco://repeat_shipment');
    await see('Выбрать все товары');
    phone.openLink('lumeco://repeat_shipment');
    await phone.tap(/^Добавить в\sкорзину · /);
    await see('Убрать: Харчо, 350 г');
  },
);
