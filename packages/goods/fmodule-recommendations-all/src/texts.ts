import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        recommendationsAll: {
          allRecommendationsTitle: 'Стоит присмотреться',
          similarRecommendationsTitle: 'Похожие',
          empty: {
            title: 'Советовать пока нечего',
            description: 'В\u00a0этом магазине сейчас ничего похожего. Загляните в\u00a0каталог',
            back: 'Вернуться',
          },
          failed: 'Не\u00a0получилось загрузить товары',
          retry: 'Обновить',
        },
      },
    },
  },
  'recommendationsAll',
);
