import {journey} from '../journey';

journey('a customer walks through the menu of a restaurant', async ({start, service}) => {
  await service.setClock('12:00');
  const {tap, see, gone} = await start();
  await tap('Утка в берете');
  await see(/^Привезём за/);
  await see('Круассан сливочный');

  await tap('О ресторане: часы работы и продавец');
  await see('Часы работы');
  await tap('Закрыть');
  await gone('Часы работы');

  await tap(/^Добавить в корзину: Круассан сливочный/);
  await tap(/^Добавить ещё: Круассан сливочный/);
  await see('2 шт');
});
