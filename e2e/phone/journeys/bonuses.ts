import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a member of the bonus programme sees that bonuses can pay for delivery', async customer => {
  // At noon no store is in its rush hour, which would raise the price of delivery.
  await customer.service.setClock('12:00');
  const {device} = await customer.start();
  await customer.tap('Профиль');
  await signInByPhone(customer);
  await customer.see('Выйти');
  const phone = await customer.start({storage: device.storage, link: 'lumeco://retailer/3'});
  await phone.see(/^бонусы\sВекто$/);
  await phone.tap(/^Условия заказа/);
  await phone.see(/^Можно\sвключить при\sоформлении заказа/);
});
