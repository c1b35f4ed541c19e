import {journey} from '../journey';

journey('a customer sees the stores of a promotion, and the products of each', async ({start}) => {
  const phone = await start({link: 'lumeco://multisearch_promo?slug=vitaminy'});
  await phone.see(/Сработает при оформлении заказа/);
  await phone.see('Бодрый барсук');
  await phone.tap(/^Быстрый фильтр Ягоды/);
  await phone.see(/^Голубика/);
});
