import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pickupStoresScreen: {
          headerTitle: 'Пункт выдачи',
          listHeaderTitle: 'Магазины',
          accessibility: {
            screenName: 'Экран магазинов ПВЗ',
            backBtn: 'Вернуться на предыдущий экран',
            miniBannerHint: 'Нажмите, чтобы перейти к просмотру доступных пунктов выдачи',
          },
          empty: 'Рядом с вами ПВЗ пока нет',
          miniBannerText: 'Доставлю бесплатно\u00a0\nв пункт выдачи заказов',
        },
      },
    },
  },
  'pickupStoresScreen',
);
