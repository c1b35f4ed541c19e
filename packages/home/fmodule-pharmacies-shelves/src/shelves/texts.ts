import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pharmaciesShelf: {
          showAll: 'Смотреть\nвсе',
          alert: {
            title: 'Добавить товар?',
            description:
              'Самовывоз изменится на\u00a0доставку -\u00a0некоторые товары могут исчезнуть из\u00a0корзины',
            buttonYes: 'Добавить',
            buttonNo: 'Отменить',
          },
        },
      },
    },
  },
  'pharmaciesShelf',
);
