import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        dcsTermsChangedInformer: {
          deliveryMethodChanged: {
            title: 'Условия доставки изменились',
            message: {
              internalDelivery: 'Заказ привезёт курьер сервиса',
              externalDelivery: 'Заказ привезёт курьер магазина',
            },
            buttonTitle: 'Почему так',
          },
          weightExceeded: {
            title: 'Заказ тяжелее {{weightLimit}}',
            message: 'Такой не сможем доставить. Уберите что-то из\u00a0корзины, чтобы оформить',
          },
        },
      },
    },
  },
  'dcsTermsChangedInformer',
);
