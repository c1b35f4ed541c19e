import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        surveys: {
          title: 'Опрос',
          somethingWrong: 'Не\u00a0получилось открыть опрос. Попробуйте ещё раз',
          surveyNotFound: 'Этот опрос уже закончился',
          start: 'Ответить',
          terms: 'Отвечая, вы принимаете ',
          termsLink: 'условия обработки данных',
          notNow: 'Не\u00a0сейчас',
          next: 'Дальше',
          finish: 'Отправить',
          back: 'Назад',
          skip: 'Пропустить',
          wrongDate: 'Такой даты нет. Введите день, месяц и\u00a0год',
          number: '{{number}} из\u00a0{{count}}',
          thanks: 'Спасибо за\u00a0ответы!',
          thanksDescription: 'Они помогут нам стать лучше',
          done: 'Готово',
          questions_0: '{{count}} вопрос — меньше минуты',
          questions_1: '{{count}} вопроса — меньше минуты',
          questions_2: '{{count}} вопросов — пара минут',
        },
      },
    },
  },
  'surveys',
);
