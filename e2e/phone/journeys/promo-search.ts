import {journey} from '../journey';

journey('a promotion shows its shops, and what each of them has', async ({start}) => {
  const phone = await start({link: 'lumeco://multisearch_promo?slug=vitaminy'});
  await phone.see(/Сработает при оформлении заказа/);
  await phone.see('Бодрый барсук');
  await phone.tap(/^Быстрый фильтр Ягоды/);
  await phone.see(/^Голубика/);
});
