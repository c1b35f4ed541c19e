import {generateTranslation} from '@lmco/core-translation';

export const listTexts = {
  currencySign: '₽',
  empty: {
    title: 'По этому адресу ещё\u00a0нет доставки из\u00a0магазинов',
    subTitle: 'Попробуйте изменить адрес на\u00a0главном экране',
    button: 'На главный',
  },
  nothingFound: {
    title: 'Ничего не нашлось',
    subTitle: 'Попробуйте изменить или сбросить фильтры',
    button: 'Сбросить все фильтры',
  },
  button: {back: 'Вернуться на главный экран приложения', search: 'Поиск'},
  loading: 'Данные загружаются',
  fakeSearch: {goTo: 'Перейти к поиску'},
  minOrderAmount: 'от {{amount}} ₽',
  deliveryIsNotAvailable: 'Доставка\nнедоступна',
  fastShippingRange: '20–60 мин',
  // The "c" is a Latin one: the texts of the service are compared with it.
  pickupFromTo: 'Самовывоз\u00a0c {{from}} до {{to}}',
  pickup: 'Самовывоз',
  findInStores: 'Найти в магазинах',
  accessibility: {
    categoryItemLabel: 'Быстрый фильтр {{name}}',
    screenName: 'Экран категории магазины',
    addressLabel: 'Адрес доставки - {{address}}',
  },
  pickupPoint: {
    chip: 'В пункт выдачи',
    bannerTitle: 'Любимые товары из\nАШАН, «Ленты» и METRO',
    bannerText: 'Бесплатная доставка от 1 ₽\nПункт выдачи у дома',
    bannerBtn: 'Подробнее',
  },
  title: 'Магазины',
  freeDelivery: 'бесплатно',
  rating: 'Оценка {{rating}}',
  highDemand: 'высокий спрос',
};

export const {t} = generateTranslation(
  {ru: {translation: {storeFilteredScreen: listTexts}}},
  'storeFilteredScreen',
);
