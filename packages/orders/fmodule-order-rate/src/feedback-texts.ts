import {generateTranslation} from '@lmco/core-translation';

/** The app's replies to each score. */
export const {t: feedbackText} = generateTranslation(
  {
    ru: {
      translation: {
        feedbacksScreen: {
          badFeedback1: {
            description: 'Нам очень жаль. Что случилось?',
            comment: 'Расскажите, что пошло не\u00a0так',
          },
          badFeedback2: {
            description: 'Жаль, что так вышло. Что случилось?',
            comment: 'Расскажите, что пошло не\u00a0так',
          },
          badFeedback3: {
            description: 'Могло быть лучше. Что исправить?',
            comment: 'Расскажите, что исправить',
          },
          wellFeedback: {
            description: 'Чего не\u00a0хватило до\u00a0пятёрки?',
            comment: 'Расскажите, чего не\u00a0хватило',
          },
          goodFeedback: {
            description: 'Здорово! Что понравилось?',
            comment: 'Расскажите, что понравилось',
          },
        },
      },
    },
  },
  'feedbacksScreen',
);

export const {t: rateText} = generateTranslation(
  {ru: {translation: {rate: {rate: {callBack: 'Перезвоните мне'}}}}},
  'rate',
);

export const {t: successText} = generateTranslation(
  {
    ru: {
      translation: {
        feedbackSuccessScreen: {
          title: 'Спасибо за\u00a0оценку!',
          tipsPicker: 'Чаевые сборщику',
          tipsCourier: 'Чаевые курьеру',
        },
      },
    },
  },
  'feedbackSuccessScreen',
);
