import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        adsShelf: {
          showAll: 'Показать всё: {{title}}',
          complementary: {allBtnText: 'Все'},
          showAllProducts: 'Показать\nвсе',
          additionalOrderAdultNotification:
            'К заказу нельзя добавить алкоголь. Его можно купить и\u00a0забрать только в\u00a0магазине',
        },
      },
    },
  },
  'adsShelf',
);
