import {journey} from '../journey';

journey('a link to a wishlist asks a guest to sign in first', async ({start}) => {
  const phone = await start({link: 'lumeco://shared_wishlist/7f3'});
  await phone.see('Чтобы посмотреть вишлист');
  await phone.tap('Закрыть');
  await phone.gone('Чтобы посмотреть вишлист');
});
