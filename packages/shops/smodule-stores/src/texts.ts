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
            opens: 'Откроется в\u00a0{{time}}',
            opensLater: 'Откроется {{day}} в\u00a0{{time}}',
            deliveryIsNotAvailable: 'Доставка недоступна',
          },
          deliveryPrice: 'доставка {{price}}',
          free: 'бесплатно',
          closed: 'Закрыто',
          noCouriers: 'Нет курьеров',
          highDemand: 'Высокий спрос\u00a0— пока не\u00a0привозим',
          more: 'Показать все: {{title}}',
          inCart_0: 'В\u00a0корзине {{count}}\u00a0товар на\u00a0{{sum}}',
          inCart_1: 'В\u00a0корзине {{count}}\u00a0товара на\u00a0{{sum}}',
          inCart_2: 'В\u00a0корзине {{count}}\u00a0товаров на\u00a0{{sum}}',
        },
      },
    },
  },
  'stores',
);
