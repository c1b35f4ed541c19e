import {enterByPhone} from '../../customer';
import {journey} from '../journey';

/** His cart is empty. */
const LEV = '9260000022';

journey('a customer changes the dishes of a business lunch, and orders it', async traveller => {
  const {os, start, service} = traveller;
  await service.setClock('12:00');
  const {tap, see, hear, gone, pressBack} = await start({link: 'lumeco://rte_combo_lunch'});
  await hear('Сеты');
  await tap('Изменить сет: Тётушка Лапша');
  await hear('Состав сета');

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
  await enterByPhone(traveller, LEV);
  await tap(/^К оформлению/);
  await see('Способ оплаты');
});
