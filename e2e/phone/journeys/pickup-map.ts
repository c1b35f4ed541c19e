import {journey} from '../journey';

journey('a customer opens the map of stores with pickup', async ({start}) => {
  const phone = await start();
  await phone.see('Профиль');
  phone.device.emit('open-screen', {name: 'PickupStoreScreen'});
  await phone.tap('На карте');
  // A marker on the map, and the button above the map.
  await phone.see('Ваш адрес');
  await phone.see('Найти меня на карте');
  await phone.tap('Назад');
  await phone.gone('Ваш адрес');
  await phone.see('На карте');
});
