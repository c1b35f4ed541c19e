import {journey} from '../journey';

journey('a customer sorts and filters products', async ({start}) => {
  const phone = await start({link: 'lumeco://retailer/1/category/1101'});
  await phone.tap('Сортировка товаров');
  await phone.tap('Сначала дешевле');
  await phone.see(/Коктейль молочный с бананом/);
  await phone.tap('Все фильтры');
  await phone.tap('Ферма у реки');
  await phone.tap('Показать 5 товаров');
  await phone.tap('Быстрый фильтр Ферма у реки');
  await phone.tap(/^Три ведра, 3 товара/);
  await phone.tap('Показать 8 товаров');
  await phone.tap('Убрать фильтр Бренд: 2');
  await phone.see('Быстрый фильтр Бренд');
});
