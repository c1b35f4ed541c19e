import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olderFavorites: {
          ended: 'Закончилось',
          remove: 'Убрать из\u00a0любимого: {{name}}',
          noStore: {
            title: 'Выберите магазин',
            description: 'И\u00a0мы\u00a0покажем ваши любимые товары',
            button: 'К\u00a0магазинам',
          },
        },
      },
    },
  },
  'olderFavorites',
);
