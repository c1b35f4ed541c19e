import {customers} from '../../../service/world/customers';
import {enterPhoneAndCode} from '../../customer';
import {journey} from '../journey';

journey('a customer changes the dishes of a business lunch, and orders it', async customer => {
  const {os, start, service} = customer;
  await service.setClock('12:00');
  const {tap, see, waitForAnnouncement, gone, pressBack} = await start({link: 'lumeco://rte_combo_lunch'});
  await waitForAnnouncement('Сеты');
  await tap('Изменить сет: Тётушка Лапша');
  await waitForAnnouncement('Состав сета');

  // A dish that was only looked at doesn't change the lunch.
  await tap(/^Рамен с курицей и яйцом/);
  await see('Как приготовить');
  if (os === 'android') pressBack();
  else await tap('Закрыть');
  await gone('Как приготовить');
  await see('Состав сета');

  await tap(/^Рамен с курицей и яйцом/);
  await see('Как приготовить');
  await tap(/^Большая/);
  await tap(/^Подтвердить/);
  await gone('Как приготовить');
  await tap('Добавить что-то ещё');
  await tap('Закуски');
  await see('Добавить что-то ещё');

  await tap(/^В корзину/);
  await see(/^К оформлению/);
  await see(/^Большая/);
  await tap(/^К оформлению/);
  // After the sign-in the cart is shown again, because the account's cart may have more products.
  await enterPhoneAndCode(customer, customers.payer.phone);
  await tap(/^К оформлению/);
  await see('Способ оплаты');
});
