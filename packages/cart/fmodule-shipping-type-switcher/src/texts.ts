import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        shippingTypeSwitcher: {
          delivery: 'Доставка',
          pickup: 'Самовывоз',
          onlyCollected: {
            alco: 'Алкоголь можно купить только в\u00a0магазине',
            drug: 'Лекарство по\u00a0рецепту можно забрать только в\u00a0аптеке',
          },
          notChanged: 'Не получилось изменить способ получения. Попробуйте ещё раз',
        },
      },
    },
  },
  'shippingTypeSwitcher',
);
