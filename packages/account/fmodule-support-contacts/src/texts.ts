import {generateTranslation} from '@lmco/core-translation';

export const {t: tContacts} = generateTranslation(
  {
    ru: {
      translation: {
        map: {
          support: {
            widget: {
              title: 'Служба заботы',
              subtitle: 'Обращайтесь, если есть проблема или вопрос',
              chat: 'Написать',
              call: 'Позвонить',
            },
            accessibility: {
              writeBtn: 'Написать в Службу заботы',
              callBtn: 'Позвонить в Службу заботы ',
            },
            contacts: {
              title: 'Служба поддержки',
              none: 'Сейчас связаться можно только в\u00a0чате',
              methods: {
                telegram: 'Telegram',
                whatsapp: 'WhatsApp',
                mail: 'Email',
                call: 'Позвонить нам',
              },
            },
          },
        },
      },
    },
  },
  'map',
);

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        supportChat: {
          title: 'Чат с поддержкой',
          accessibility: {
            screenName: 'Чат со службой заботы',
            closeBtn: 'Закрыть чат',
            otherWays: 'Другие способы связи',
          },
          errors: {
            title: 'Чат не\u00a0открылся',
            tryToRefreshPage: 'Попробуйте проверить подключение\nи обновить страницу',
            refresh: 'Обновить',
          },
        },
      },
    },
  },
  'supportChat',
);
