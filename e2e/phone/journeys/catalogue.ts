import {journey} from '../journey';

journey('a link leads into a category, and the way back through its shop', async ({start}) => {
  const phone = await start({link: 'lumeco://retailer/2/category/11'});
  await phone.see(/Кефир и ряженка/);
  await phone.tap('Вернуться на предыдущий экран');
  await phone.see(/Самовывоз/);
  await phone.tap('Все категории');
  await phone.tap('Зоотовары');
  await phone.see(/Другим питомцам/);
  await phone.tap('Вернуться на предыдущий экран');
  await phone.see(/Бакалея/);
});
