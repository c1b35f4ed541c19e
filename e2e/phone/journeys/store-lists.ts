import {ALL_SHOPS} from '../../home';
import {journey, type Traveller} from '../journey';

/** From all shops to one of them and back, by whichever list. */
const chooseShop = async ({see, gone, tap, getPhone}: Traveller) => {
  await see('30–45 мин · доставка 0–99 ₽');
  await getPhone().tap(/^(Самовывоз|В пункт выдачи)$/);
  await see(/^Самовывоз c 0?7:00/);
  await tap('Быстрый фильтр Детям');
  await gone('Бодрый барсук');
  await tap('Быстрый фильтр Соберут за 30 минут');
  await see('Ничего не нашлось');
  await tap('Сбросить все фильтры');

  await tap('30–45 мин · доставка 0–99 ₽');
  await see(/^Привезём за 30–45/);
  await tap('Вернуться на предыдущий экран');
  await see('30–45 мин · доставка 0–99 ₽');
};

journey('a customer narrows the list of shops, opens one and comes back', async traveller => {
  await traveller.service.setClock('12:30');
  await traveller.start();
  await traveller.tap(ALL_SHOPS);
  await chooseShop(traveller);
});

journey('a list of shops that the service lays out leads to a shop and back', async traveller => {
  await traveller.service.setClock('12:30');
  const phone = await traveller.start();
  await phone.see(ALL_SHOPS);
  phone.device.emit('open-screen', {
    name: 'STORE_FILTERED_SCREEN_CONFIG',
    params: {flags: {storeType: 'shopsFilter', analyticsParams: {}}},
  });
  await chooseShop(traveller);
});
