import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pickupModal: {
          title: 'Продаётся на\u00a0кассе в\u00a0магазине',
          description: 'Выберите подходящий магазин\u00a0для самовывоза и\u00a0добавьте товар к\u00a0заказу',
          chooseStore: 'Выбрать магазин',
        },
      },
    },
  },
  'pickupModal',
);
