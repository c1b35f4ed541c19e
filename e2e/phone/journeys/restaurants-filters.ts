import {journey} from '../journey';

journey(
  'a link opens the restaurants, and the customer filters them',
  async ({service, start, see, tap, gone}) => {
    await service.setClock('12:00');
    const phone = await start({link: 'lumeco://restaurants'});
    await see('Утка в берете');
    await tap('Все фильтры');
    await phone.tap(/^Лапша/);
    await tap('Показать рестораны');
    await see(/^Нашли \d+ ресторан/);
    await see('Тётушка Лапша');
    await gone('Утка в берете');
    await tap('Сбросить');
    await see('Утка в берете');
  },
);
