import {journey} from '../journey';

journey('a customer has a lunch cooked to their taste', async ({start, service}) => {
  await service.setClock('12:00');
  const {tap, see, gone} = await start({link: 'lumeco://rte_combo_lunch'});
  await see('Дом эчпочмака');
  await tap('Изменить сет: Тётушка Лапша');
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
});
