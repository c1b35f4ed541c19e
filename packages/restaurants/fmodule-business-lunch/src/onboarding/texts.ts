import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        comboOnboarding: {
          onboarding: {
            title: 'Первое, второе и\u00a0салатик в сете',
            text: 'Идеально, когда нужно быстро заказать обед для себя или компании. Блюда можно заменить или\u00a0убрать из\u00a0набора',
          },
        },
      },
    },
  },
  'comboOnboarding',
);
