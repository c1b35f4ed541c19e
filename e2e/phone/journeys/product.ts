import {journey} from '../journey';

journey('a customer opens a product, chooses another variety and returns to the list', async customer => {
  const {start, tap, type, see, gone} = customer;
  await start();
  await tap('Капуста и Ко');
  await tap('Томаты сливовидные');
  await see('Сливовидные');
  await see('Страна');
  await tap('В корзину');
  await tap('В корзине 500 г, изменить количество');
  await see('Можно добавлять по 500 г');
  await type('1,5');
  await tap('Добавить 1,5 кг за 420 ₽');
  await gone('Можно добавлять по 500 г');
  await see('1,5 кг');
  await tap('На ветке');
  await see('Томаты на ветке');
  await tap('В корзину');
  await tap('Закрыть');
  await gone('Страна');
  await see('Томаты сливовидные');
});
