import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        homeFlatScreen: {
          searchPlaceholder: 'Найти в {{name}}',
          pickupAddressOnMap: 'Посмотреть на карте',
          rubleSign: '₽',
          distanceStore: 'Магазин рядом',
          distanceStorePickupPoint: 'Пункт выдачи рядом',
          category: 'Категории',
          repeatOrder: 'Повторить заказ ?',
          accessibility: {
            taxonLabel: 'Категория - {{name}}',
            screenName: 'Магазин - {{name}}. Главная страница',
            backButton: 'Закрыть страницу магазина и вернуться на предыдущий экран',
            search: 'Найти в {{name}}',
            pickupAddress: 'Адрес самовывоза - {{text}}',
            repeatOrderButton: 'Повторить заказ',
            repeatOrderHeader: 'Повторить последний заказ? Добавим все в корзину',
            allTaxons: 'Все категории',
            closeTaxonsModal: 'Закрыть окно категорий',
          },
        },
      },
    },
  },
  'homeFlatScreen',
);
