import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bPostOrderDocuments: {
          title: 'Документы',
          description: 'Здесь можно скачать счёт на\u00a0оплату и\u00a0закрывающие документы',
          notReady: 'Документы появятся здесь, как\u00a0только будут готовы',
          notification: 'Файл сохранён в папке «Загрузки»',
          fileName: '{{document}}, заказ {{order}}',
          error: {title: 'Что-то пошло не так', description: 'Попробуйте ещё раз'},
          accessibility: {close: 'Закрыть'},
        },
      },
    },
  },
  'b2bPostOrderDocuments',
);
