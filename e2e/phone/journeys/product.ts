import {journey} from '../journey';

journey(
  'a customer opens a product, takes another sort of it and comes back to the list',
  async traveller => {
    const {start, tap, see, gone} = traveller;
    await start();
    await tap('Капуста и Ко');
    await tap('Томаты сливовидные');
    await see('Сливовидные');
    await see('Страна');
    await tap('В корзину');
    await see('500 г');
    await tap('На ветке');
    await see('Томаты на ветке');
    await tap('В корзину');
    await tap('Закрыть');
    await gone('Страна');
    await see('Томаты сливовидные');
  },
);
