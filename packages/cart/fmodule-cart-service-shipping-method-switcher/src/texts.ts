import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        csShippingMethodSwitcher: {
          title: {delivery: 'Доставка', pickupDefault: 'Самовывоз', pickupPoint: 'В пункт выдачи'},
          free: 'бесплатно',
          notChanged: 'Не получилось изменить способ получения. Попробуйте ещё раз',
        },
      },
    },
  },
  'csShippingMethodSwitcher',
);
