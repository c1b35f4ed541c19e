import {customers} from '../../../service/world/customers';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('the form for a new company closes below another page when the company is added', async customer => {
  const {service, start, see, tap, fill, gone} = customer;
  const phone = await start({link: 'lumeco://profile'});
  await signInByPhone(customer, customers.payer.phone);
  await see('Выйти');
  phone.openLink('lumeco://b2b_registration');
  await fill('ИНН', '0017702343');
  await see('ООО «Тихий двор»');
  await service.delayResponse('POST /b2b/companies', 3000);
  await tap('Добавить');
  phone.openLink('lumeco://promotions');
  await see(/^Компания добавлена: ООО «Тихий двор»/);
  await tap('Назад');
  await see('История заказов');
  await gone('Новая компания');
});
