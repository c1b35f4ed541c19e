import {customers} from '../../../service/world/customers';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey(
  'a customer leaves the courier a tip of their own choice, and then tips the picker',
  async customer => {
    const {start, tap, see, gone, fill, getPhone} = customer;
    await start({link: 'lumeco://profile'});
    await signInByPhone(customer, customers.payer.phone);
    await tap('История заказов');
    await tap('Чаевые');
    await tap('Своя сумма');
    // The page of a link opens above the sheet, not behind it.
    getPhone().openLink('lumeco://favorites');
    await tap('Назад');
    await gone('Назад');
    await fill('Чаевые', '300,50');
    await tap('Готово');
    await see('Оплатить комиссию 15,03 ₽');
    await tap('Отправить');
    await see('Лев, спасибо за чаевые!');
    await tap('Оставить на чай другому сотруднику');
    await see('Оплатить комиссию 5 ₽');
    await tap('Отправить');
    await see('Кому: Света');
    await tap('Закрыть');
    await see('История заказов');
  },
);
