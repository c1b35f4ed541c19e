import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        inAppStories: {
          title: 'Истории',
          failed: 'История не\u00a0открылась',
          failedHint: 'Проверьте интернет и\u00a0попробуйте ещё раз',
          retry: 'Обновить',
          over: {
            title: 'Этой истории больше нет',
            hint: 'Новые ждут на\u00a0главной',
            button: 'На\u00a0главную',
          },
          accessibility: {
            next: 'Дальше',
            back: 'Назад',
            close: 'Закрыть',
            like: 'Нравится',
            dislike: 'Не\u00a0нравится',
            soundOn: 'Включить звук',
            soundOff: 'Выключить звук',
            place: 'Слайд {{index}} из\u00a0{{count}}',
          },
        },
      },
    },
  },
  'inAppStories',
);
