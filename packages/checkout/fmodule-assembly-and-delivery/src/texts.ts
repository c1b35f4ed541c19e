import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutAssemblyAndDelivery: {
          title: 'Сборка и доставка',
          title2: 'Упаковка и доставка',
          separatedTitle: 'Доставка',
          separatedTitle2: 'Упаковка',
          freeCost: 'Бесплатно',
        },
      },
    },
  },
  'checkoutAssemblyAndDelivery',
);

export const {t: assembly} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutAssemblyCostInfoModal: {
          title: 'Сборка заказа',
          description: 'Сборщик ищет для\u00a0вас\u00a0лучшие товары и\u00a0проверяет сроки годности',
          postDescription: 'В среднем, чтобы собрать один заказ,\n сборщик тратит 45 минут',
          buttonTitle: 'Понятно',
        },
      },
    },
  },
  'checkoutAssemblyCostInfoModal',
);
