import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a member of the bonus programme sees that bonuses can pay for delivery', async traveller => {
  // At noon no store is in its rush hour, which would raise the price of delivery.
  await traveller.service.setClock('12:00');
  const {device} = await traveller.start();
  await traveller.tap('Профиль');
  await signInByPhone(traveller);
  await traveller.see('Выйти');
  const phone = await traveller.start({kept: device.kept, link: 'lumeco://retailer/3'});
  await phone.see(/^бонусы\sВекто$/);
  await phone.tap(/^Условия заказа/);
  await phone.see(/^Можно\sвключить при\sоформлении заказа/);
});
