import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        shippingTypeSwitcher: {
          delivery: 'Доставка',
          pickup: 'Самовывоз',
          onlyInShop: 'Алкоголь можно купить только в\u00a0магазине',
          notChanged: 'Не получилось изменить способ получения. Попробуйте ещё раз',
        },
      },
    },
  },
  'shippingTypeSwitcher',
);
