import {journey} from '../journey';

journey('a link opens a promotion with a video and products', async ({start}) => {
  const phone = await start({link: 'lumeco://macro_promo/k-chayu'});
  await phone.see('Всё к чаю');
  await phone.see('Супермаркеты');
  await phone.tap('Назад');
  await phone.see('Популярные категории');
});
