import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        liveActivities: {
          status: {
            pending: 'Оформляем заказ',
            ready: 'Приняли заказ',
            collecting: 'Собираем заказ',
            collecting_restaurant: 'Готовим заказ',
            ready_to_ship: 'Заказ собран',
            ready_to_ship_restaurant: 'Заказ готов',
            shipping: 'Заказ в\u00a0пути',
            shipped: 'Заказ доставлен',
          },
          time: 'Сегодня, {{time}}',
        },
      },
    },
  },
  'liveActivities',
);
