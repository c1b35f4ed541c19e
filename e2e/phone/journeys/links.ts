import {journey} from '../journey';

journey('a link starts the app at its place', async ({service, start}) => {
  for (const link of [`${service.address}/s/friends`, 'lumeco://profile', 'vendara://profile']) {
    const phone = await start({link});
    await phone.see(/История заказов/);
  }
});

journey('a link opens its place in the running app, also under a page outside', async ({service, start}) => {
  const phone = await start();
  await phone.see(/Выберите магазин/);
  phone.device.setAppState('background');
  phone.follow(`${service.address}/s/friends`);
  await phone.see(/История заказов/);
  await phone.tap('Магазин');
  await phone.see(/Выберите магазин/);

  phone.follow(`lumeco://web_view?url=${encodeURIComponent('https://torven.example/delivery')}`);
  await phone.outside();
  phone.follow('lumeco://profile');
  await phone.see(/История заказов/);
});
