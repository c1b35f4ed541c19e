import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        storeScreen: {
          multisearchLabel: 'Найти {{text}}?',
          labels: [
            'молоко',
            'цветы',
            'бананы',
            'пиццу',
            'зубную пасту',
            'суши',
            'корм для кошек',
            'помидоры',
            'стиральный порошок',
            'витамины',
          ],
          accessibility: {screenName: 'Главный экран. Магазины и рестораны'},
          nobodyDelivers: {
            title: 'Сюда пока никто не\u00a0доставляет',
            description: 'Выберите другой адрес\u00a0— может, рядом уже возят',
            button: 'Изменить адрес',
            pickup: 'Забрать самому',
          },
          noAddress: {
            title: 'Куда привезти заказ?',
            description: 'Укажите адрес\u00a0— покажем магазины и\u00a0рестораны рядом',
            button: 'Указать адрес',
          },
          failed: {
            title: 'Не\u00a0получилось загрузить магазины',
            description: 'Проверьте интернет и\u00a0попробуйте ещё раз',
            button: 'Обновить',
          },
          notRenewed: 'Не\u00a0получилось обновить. Проверьте интернет',
        },
      },
    },
  },
  'storeScreen',
);
