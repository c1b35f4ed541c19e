import {journey} from '../journey';

journey(
  'a new customer types the address, and the app opens there again',
  async ({start, reopen, see, tap, fill}) => {
    await start();
    await see('Найти меня');
    await fill('Улица и\u00a0дом', 'родниковая 10');
    await tap(/^Родниковая улица 10/);
    await see(/^Сюда пока никто не\sдоставляет/);
    await fill('Улица и\u00a0дом', 'баумана 36');
    await tap(/^улица Баумана 36/);
    await tap('Доставить сюда');
    await see('Выберите магазин');
    await reopen();
    await see('Выберите магазин');
  },
  {isNewcomer: true},
);
