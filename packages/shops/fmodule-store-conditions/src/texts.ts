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
          bonusesHint: {
            title: 'Доставка за\u00a0бонусы\u00a0Векто',
            description: 'Можно\u00a0включить при\u00a0оформлении заказа',
          },
        },
      },
    },
  },
  'storeConditions',
);
