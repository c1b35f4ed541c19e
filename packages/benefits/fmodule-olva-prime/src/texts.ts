import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olvaPrimeModal: {
          title: 'Подписка Vuzez',
          manageSubscription: 'Управлять подпиской',
          subscribeToOlvaPrime: 'Оформить подписку',
          attachBankId: 'Привязать Olva\u00a0ID',
          types: {family: 'Семейный'},
          more: 'Подробнее: {{title}}',
          failed: 'Не\u00a0получилось загрузить подписку',
          retry: 'Обновить',
        },
      },
    },
  },
  'olvaPrimeModal',
);
