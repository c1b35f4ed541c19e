import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        lotteryScreen: {
          title: 'Ваши билеты',
          error: {
            title: 'Что-то пошло не так',
            description: 'Попробуйте обновить страницу или\u00a0вернитесь позже',
            button: 'Обновить',
          },
          accessibility: {backBtn: 'Закрыть'},
        },
      },
    },
  },
  'lotteryScreen',
);
