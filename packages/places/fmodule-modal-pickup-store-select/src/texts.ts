import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pickupStoreSelect: {
          title: 'Где заберёте?',
          onMap: 'На карте',
          groups: {pickupPoints: 'Пункты выдачи', stores: 'Магазины'},
          labels: {perBigDot: ' • ', meterShort: 'м', kilometerShort: 'км'},
          pickupPointOrderPrice: 'Заказ от 1 ₽',
          pickupPointInfoAssembly: 'Сборка 0 ₽',
          pickupPointBullet: '・',
          pickupNotification:
            'Скрыли все корзины, кроме\u00a0одной. Они\u00a0вернутся, когда выберете доставку',
          empty: 'Рядом нет магазинов этой сети',
          emptyHint: 'Посмотрите в\u00a0другом городе или на\u00a0карте',
          added: 'Товар в\u00a0корзине',
          addedAt: 'Товар в\u00a0корзине. Заберёте здесь: {{address}}',
          chooseCity: 'Выбрать город',
          accessibility: {changeCity: 'Где искать: {{city}}. Выбрать город', close: 'Закрыть'},
        },
      },
    },
  },
  'pickupStoreSelect',
);
