import {ALL_STORES_BUTTON} from '../../home';
import {journey, type PhoneCustomer} from '../journey';

/** From the list of all stores to one of them and back. Both kinds of list are tested with this. */
const chooseStore = async ({see, gone, tap, getPhone}: PhoneCustomer) => {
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

journey('a customer filters the list of stores, opens one and returns', async customer => {
  await customer.service.setClock('12:30');
  await customer.start();
  await customer.tap(ALL_STORES_BUTTON);
  await chooseStore(customer);
});

journey(
  'a customer filters a list of stores that the server builds, opens one and returns',
  async customer => {
    await customer.service.setClock('12:30');
    const phone = await customer.start();
    await phone.see(ALL_STORES_BUTTON);
    phone.device.emit('open-screen', {
      name: 'STORE_FILTERED_SCREEN_CONFIG',
      params: {flags: {storeType: 'shopsFilter', analyticsParams: {}}},
    });
    await chooseStore(customer);
  },
);
