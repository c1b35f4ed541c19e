import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        paymentScheduleDetailsModal: {
          title: 'Оплата частями',
          description: 'Пример графика без\u00a0учёта стоимости сборки и\u00a0доставки',
          offerLabel: 'Заказ на {{price, priceFormat}}\u00a0₽',
          buyButton: 'Купить',
          footnote:
            'Более точная информация о\u00a0сумме и\u00a0датах платежей появится при\u00a0оформлении заказа',
          price: '{{price, priceFormat}}\u00a0₽',
          today: 'Сегодня',
          accessabilityLabels: {closeButton: 'Закрыть окно'},
        },
      },
    },
  },
  'paymentScheduleDetailsModal',
);
