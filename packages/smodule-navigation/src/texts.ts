/*
 * Registers the Russian texts for a screen that failed to open, and exports the `t` that looks
 * them up.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        navigation: {
          failure: {
            title: 'Экран не открылся',
            text: 'Попробуйте ещё раз. Если не поможет, проверьте интернет',
            retry: 'Попробовать ещё раз',
            back: 'Назад',
          },
        },
      },
    },
  },
  'navigation',
);
