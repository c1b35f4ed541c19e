import {journey} from '../journey';

journey('the map of shops to collect from opens', async ({start}) => {
  const phone = await start();
  await phone.see('Профиль');
  phone.device.emit('open-screen', {name: 'PickupStoreScreen'});
  await phone.tap('На карте');
  // A mark on the map, and what is offered over it.
  await phone.see('Ваш адрес');
  await phone.see('Найти меня на карте');
  await phone.tap('Назад');
  await phone.gone('Ваш адрес');
  await phone.see('На карте');
});
