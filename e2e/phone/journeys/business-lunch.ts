import {enterByPhone} from '../../customer';
import {journey} from '../journey';

/** Nothing lies in his cart yet. */
const LEV = '9260000022';

journey('a customer has a lunch cooked to their taste', async traveller => {
  const {os, start, service} = traveller;
  await service.setClock('12:00');
  const {tap, see, hear, gone, pressBack} = await start({link: 'lumeco://rte_combo_lunch'});
  await hear('Сеты');
  await tap('Изменить сет: Тётушка Лапша');
  await hear('Состав сета');

  // Whoever only looks at a dish leaves the lunch as it is.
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
  // Whoever has just said who they are sees the cart again: it may hold more now.
  await enterByPhone(traveller, LEV);
  await tap(/^К оформлению/);
  await see('Способ оплаты');
});
