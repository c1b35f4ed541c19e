import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        processingModal: {
          processingPayment: 'Оформляем заказ',
          orderPlaced: 'Заказ оформлен',
          progressTitles: {
            start: 'Не закрывайте приложение',
            middle: 'Обычно это занимает не больше минуты',
            finish: 'Осталось совсем чуть-чуть',
          },
          accessibility: {title: 'Оформляем заказ'},
        },
      },
    },
  },
  'processingModal',
);
