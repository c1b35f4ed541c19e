import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        stores: {
          categories: {all: 'Все магазины', allDelivery: 'Вся доставка', pickup: 'Самовывоз'},
          deliveryInfo: {
            from: 'Доставка с\u00a0{{time}}',
            tomorrowEmpty: 'Доставка завтра',
            dayAfterTomorrow: 'Доставка послезавтра',
            fastShippingRange: '20–60\u00a0мин',
            pickup: 'Самовывоз',
            pharmacyPickup: 'Самовывоз из\u00a0аптеки',
            deliveryIsNotAvailable: 'Доставка недоступна',
          },
          deliveryPrice: 'доставка {{price}}\u00a0₽',
          freeDelivery: 'доставка бесплатно',
          closed: 'Закрыто',
          more: 'Показать все: {{title}}',
          rating: 'Рейтинг {{rating}}',
          inCart: 'В корзине: {{number}}',
        },
      },
    },
  },
  'stores',
);
