import {journey} from '../journey';

journey('a page of offers opens by a link, with a film at its top and goods below', async ({start}) => {
  const phone = await start({link: 'lumeco://macro_promo/k-chayu'});
  await phone.see('Всё к чаю');
  await phone.see('Супермаркеты');
  await phone.tap('Назад');
  await phone.see('Популярные категории');
});
