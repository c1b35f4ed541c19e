import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        collectionMultiRecs: {
          title: 'Подборка',
          failed: 'Не\u00a0получилось загрузить подборку',
          retry: 'Обновить',
          empty: {
            title: 'Всё разобрали',
            description: 'Загляните сюда позже или посмотрите другие подборки',
            button: 'К\u00a0другим подборкам',
          },
          accessibility: {stores: 'Магазины', store: 'Магазин {{name}}, {{time}}'},
        },
      },
    },
  },
  'collectionMultiRecs',
);
