import {journey} from '../journey';

journey('a customer finds products by a few letters', async ({start}) => {
  const phone = await start({link: 'lumeco://retailer/2'});
  await phone.tap(/^Найти в Бодрый барсук/);
  await phone.see('Популярные запросы');
  await phone.fill('Найти в магазине Бодрый барсук', 'молок');
  await phone.tap('молоко');
  await phone.see(/^Молоко пастеризованное/);
  await phone.tap('Очистить поле');
  await phone.see('Вы недавно искали');
  await phone.tap('сыр');
  await phone.see(/^Сыр /);
});
