import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        navigation: {
          filters: 'Фильтры',
          failure: {
            title: 'Экран не открылся',
            text: 'Попробуйте ещё раз. Если не поможет, проверьте интернет',
            retry: 'Обновить',
            back: 'Назад',
          },
        },
      },
    },
  },
  'navigation',
);
