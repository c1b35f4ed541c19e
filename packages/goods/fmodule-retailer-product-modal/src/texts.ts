import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        retailerProductModal: {
          total: '{{total, priceFormat}}\u00a0₽',
          quantity: '{{quantity}}\u00a0шт',
          counter: '{{leftNumber}}/{{rightNumber}}',
          animationButton: 'Отличный выбор!',
          recommendationsTitle: 'Другие классные штуки',
          search: 'Найти в {{retailerName}}',
          searchWithoutName: 'Поиск',
          error: 'Доставка из\u00a0выбранного магазина не\u00a0доступна',
          emptyRecommendationsTitle: 'Загляните в каталог',
          emptyRecommendationsSubtitle: 'Там наверняка найдётся что-то\nклассное',
          title: 'Покупки в\u00a0магазине',
          close: 'Закрыть',
        },
      },
    },
  },
  'retailerProductModal',
);
