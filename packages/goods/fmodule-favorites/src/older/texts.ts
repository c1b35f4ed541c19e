import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olderFavorites: {
          ended: 'Нет в\u00a0этом магазине',
          toWishlist: 'Соберите вишлист и\u00a0поделитесь\u00a0им',
          retailerTitles: {
            inThisStore: 'В\u00a0магазине {{retailerName}}',
            outOfThisStore: 'Не\u00a0из\u00a0магазина {{retailerName}}',
            inAnotherStore: 'В\u00a0других магазинах',
          },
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
