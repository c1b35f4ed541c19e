import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promoMultiretailerScreen: {
          title: 'Акция',
          beforeOrder: 'До заказа ещё',
          inBasket: 'В корзине',
          minOrder: 'Заказ от',
          deliveryUnavailable: 'Доставка недоступна',
          inputPlaceholder: 'Найти в этом разделе',
          filters: {rootFilterName: 'Все'},
          notFound: {
            title: 'Такого не нашлось',
            description: 'Проверьте название товара или посмотрите похожие в поиске или каталогах',
          },
          errorScreen: {
            title: 'Такого пока не завезли',
            description:
              'Посмотрите, что еще есть на полках в этом магазине. Возможно, что-нибудь пригодится',
            refresh: 'Обновить',
          },
          accessibility: {
            fastFilter: 'Быстрый фильтр {{name}}',
            clearBtn: 'Очистить поле ввода',
            back: 'Назад',
            retailers: 'Магазины',
            filters: 'Категории',
            openRetailer: 'открыть магазин',
          },
        },
      },
    },
  },
  'promoMultiretailerScreen',
);
