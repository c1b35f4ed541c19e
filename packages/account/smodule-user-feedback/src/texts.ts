import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        userFeedback: {
          screen: 'Короткий вопрос',
          comment: 'Что можно сделать лучше?',
          send: 'Отправить',
          thanks: 'Спасибо, что помогаете нам стать лучше',
          score: '{{score}} из\u00a05',
        },
      },
    },
  },
  'userFeedback',
);
