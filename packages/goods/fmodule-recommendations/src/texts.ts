import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        recommendations: {
          recommend: 'Рекомендуем',
          moreProducts_0: 'Еще\n{{count}} товар',
          moreProducts_1: 'Еще\n{{count}} товара',
          moreProducts_2: 'Еще\n{{count}} товаров',
          close: 'Закрыть',
        },
      },
    },
  },
  'recommendations',
);
