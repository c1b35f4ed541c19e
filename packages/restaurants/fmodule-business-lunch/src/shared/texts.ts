import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        comboCommon: {
          errorScreen: {
            title: 'Что-то пошло не так',
            subtitle: 'Попробуйте обновить страницу — это может помочь',
            button: 'Обновить',
          },
          more: '+{{count}}',
          minutes: '{{from}}–{{to}} мин',
          refused: 'Из-за блюда «{{name}}» сет не\u00a0попал в\u00a0корзину. Попробуйте его заменить',
          notEnough: 'Столько порций сейчас нет',
          notAdded: {
            title: 'Сет не\u00a0добавился',
            text: 'Проверьте интернет и\u00a0попробуйте ещё раз',
          },
        },
      },
    },
  },
  'comboCommon',
);
