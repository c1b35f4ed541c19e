import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pharmaciesScreen: {
          title: 'Аптеки',
          findInPharmacies: 'Найти в аптеках',
          filterByDeliveryType: {
            all: 'Все',
            byCourier: 'Доставка',
            pickup: {text: 'Самовывоз', label: 'Бесплатно'},
          },
          onMap: 'На карте',
          accessibilityLabels: {
            filter: 'Фильтр',
            goToMap: 'Посмотреть на карте',
            goBack: 'Вернуться назад',
          },
        },
      },
    },
  },
  'pharmaciesScreen',
);
