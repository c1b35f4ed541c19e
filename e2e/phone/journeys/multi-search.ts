import {journey} from '../journey';

journey('a customer compares the prices of all stores', async ({start}) => {
  const phone = await start({link: 'lumeco://multi_search?search=клубника'});
  await phone.see('Бодрый барсук');
  await phone.see(/^Клубника отборная/);
  await phone.tap('Где искать: Рестораны');
  await phone.see('Котлета и друзья');
  await phone.tap('Где искать: Все');
  await phone.see('Капуста и Ко');
  await phone.tap(/^Открыть магазин Капуста и Ко/);
  await phone.see(/^Найти в Капуста и Ко/);
});
