import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        shippingTypeSwitcher: {
          delivery: 'Доставка',
          pickup: 'Самовывоз',
          notChanged: 'Не получилось изменить способ получения. Попробуйте ещё раз',
        },
      },
    },
  },
  'shippingTypeSwitcher',
);
