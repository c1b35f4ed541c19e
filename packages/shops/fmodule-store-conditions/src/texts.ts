import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        storeConditions: {
          title: 'Условия доставки',
          close: 'Закрыть',
          retry: 'Обновить',
          courier: 'Доставка',
          pickup: 'Самовывоз',
          stepFrom: 'Заказ от\u00a0{{price}}',
          free: 'бесплатно',
        },
      },
    },
  },
  'storeConditions',
);
