import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        preReplacementsCatalog: {
          title: 'Выбрать предзамену',
          subtitle: 'Состав заказа',
          similarProducts: 'Похожие товары',
          empty: {
            title: 'Похожего не\u00a0нашлось',
            description: 'Поищите замену среди всех товаров магазина',
            search: 'Найти товар',
          },
          accessibility: {back: 'Вернуться к\u00a0составу заказа', search: 'Найти другой товар'},
        },
      },
    },
  },
  'preReplacementsCatalog',
);
