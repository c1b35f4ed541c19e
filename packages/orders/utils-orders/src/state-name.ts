import {generateTranslation} from '@lmco/core-translation';

const {t} = generateTranslation(
  {
    ru: {
      translation: {
        shipmentState: {
          pending: 'Оформляем заказ',
          ready: 'Приняли заказ',
          collecting: 'Собираем заказ',
          collecting_restaurant: 'Готовим заказ',
          ready_to_ship: 'Заказ собран',
          ready_to_ship_restaurant: 'Заказ готов',
          shipping: 'Заказ в\u00a0пути',
          shipped: 'Заказ доставлен',
          canceled: 'Заказ отменён',
        },
      },
    },
  },
  'shipmentState',
);

/** Returns the state of a shipment in words, for responses that contain only its code. */
export const getStateName = (state: string | null | undefined, vertical: string | null | undefined): string =>
  t(state ?? 'pending', {context: vertical ?? undefined, defaultValue: t('pending')});
