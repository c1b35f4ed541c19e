import {journey} from '../journey';

journey('a link opens a store with its products, and back leads to all stores', async ({start}) => {
  const phone = await start({link: 'lumeco://retailer/3'});
  await phone.see(/Томаты сливовидные/);
  await phone.tap(/^Условия заказа/);
  await phone.see(/^Заказ от\s2\s000/);
  await phone.tap('Закрыть');
  await phone.tap('Вернуться на предыдущий экран');
  await phone.see(/Бодрый барсук/);
});
