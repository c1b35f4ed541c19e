import {journey} from '../journey';

journey(
  'a selection that has ended leads to all restaurants, and another one opens its own',
  async customer => {
    const {os, start, see, tap, gone} = customer;
    const phone = await start({link: 'lumeco://restaurants_selection/gone'});
    await see('Этой подборки больше нет');
    if (os === 'android') phone.pressBack();
    else await tap('Все рестораны');
    await gone('Этой подборки больше нет');

    await tap('Гости хвалят');
    await see(/^Рейтинг 4,8 и выше/);
    await phone.tap(/^Утка в берете/);
    await see(/^Привезём за/);
    await tap('Назад');
    await see(/^Рейтинг 4,8 и выше/);
  },
);
