import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        personalProducts: {
          alert: {
            title: 'Добавить товар?',
            description:
              'Самовывоз изменится на\u00a0доставку\u00a0- некоторые товары могут исчезнуть из\u00a0корзины',
            buttonYes: 'Добавить',
            buttonNo: 'Отменить',
          },
          empty: 'Пока здесь пусто',
          storeScreen: {shelf: {seeMore: 'Смотреть все', seeMoreRedesign: 'Ещё'}},
        },
      },
    },
  },
  'personalProducts',
);
