import {journey} from '../journey';

journey('a link opens the page about delivery inside the app', async ({start}) => {
  const phone = await start({link: 'lumeco://delivery_and_payments?anchor=price'});
  await phone.see('Всё о доставке');
  await phone.tap('Закрыть');
  await phone.gone('Всё о доставке');
});
