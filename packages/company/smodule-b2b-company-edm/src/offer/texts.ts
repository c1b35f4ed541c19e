import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bEdmOffer: {
          title: 'Подключите ЭДО',
          description:
            'Чтобы\u00a0моментально получать закрывающие и\u00a0отчётные документы. А также\u00a0документы, необходимые для\u00a0работы с\u00a0маркировкой',
          selectButton: 'Подключить ',
          askMeLaterButton: 'Не нужно',
          accessibility: {close: 'Закрыть'},
        },
      },
    },
  },
  'b2bEdmOffer',
);
