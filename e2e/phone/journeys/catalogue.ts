import {journey} from '../journey';

journey('a link opens a category, and back leads to its store', async ({start}) => {
  const phone = await start({link: 'lumeco://category/2/11'});
  await phone.tap('Кефир и ряженка');
  await phone.see(/Ряженка/);
  await phone.tap(/^Добавить в корзину: /);
  await phone.see(/1\sшт/);
  await phone.tap('Вернуться на предыдущий экран');
  await phone.tap('Вернуться на предыдущий экран');
  await phone.see(/Самовывоз/);
  await phone.tap('Все категории');
  await phone.tap('Зоотовары');
  await phone.see(/Другим питомцам/);
  await phone.tap('Вернуться на предыдущий экран');
  await phone.see(/Бакалея/);
});
