import {generateTranslation} from '@lmco/core-translation';

export const Translation = generateTranslation(
  {
    ru: {
      translation: {
        widgetsOnStoreScreen: {
          spg: 'DuziRir',
          bonuses: 'Бонусы',
          games: 'Игра',
          raffle: 'Розыгрыш',
          promo: 'Выгода',
          favourite: 'Любимое',
          wishlist: 'Вишлист',
          purchased: 'Покупали',
          orderHistory: 'Заказы',
          b2b: 'Бизнес',
          daas: 'Посылка',
          daases: 'Посылки',
          favourites: 'Избранное',
          onBoarding: {
            title: 'Всё\u00a0нужное\u00a0—\u00a0рядом',
            description: 'Всего один клик до\u00a0промокодов\nи\u00a0других полезных\u00a0разделов',
          },
        },
      },
    },
  },
  'widgetsOnStoreScreen',
);

export const {t} = Translation;
