import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        order: {
          turnOnNotifications: 'Включите уведомления, чтобы\u00a0быть\u00a0в\u00a0курсе статуса заказа',
          settings: 'К настройкам',
        },
      },
    },
  },
  'order',
);
