import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        userFeedback: {
          screen: 'Короткий вопрос',
          comment: 'Что можно сделать лучше?',
          send: 'Отправить',
          notSent: 'Не\u00a0получилось отправить. Попробуйте ещё раз',
          thanks: 'Спасибо, что помогаете нам стать лучше',
          score: '{{score}} из\u00a05',
        },
      },
    },
  },
  'userFeedback',
);
