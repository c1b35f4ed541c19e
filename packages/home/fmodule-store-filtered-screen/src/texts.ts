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
  // The "c" is a Latin letter, because these texts are compared with those of the server.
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
  weekDiscounts: 'Скидки недели',
  /** Used until the main screen's shelves provide the title of a category. */
  titles: {
    alcohol: 'Алкоголь',
    beauty: 'Красота',
    children: 'Детям',
    cosmetics: 'Косметика',
    drinks: 'Вино и напитки',
    electronics: 'Электроника',
    express: 'Быстро',
    farm: 'Фермерское',
    flowers: 'Цветы',
    for_home: 'Для дома',
    household: 'Для дома',
    near: 'Рядом с домом',
    pharmacy: 'Аптеки',
    pickup: 'Самовывоз',
    readyFood: 'Рестораны',
    supermarket: 'Супермаркеты',
    wholesale: 'Оптом дешевле',
    wide_choice: 'Большой выбор',
    zoo: 'Зоотовары',
  },
  deliveryPrice: 'доставка {{price}}',
  freeDelivery: 'доставка бесплатно',
  order: 'Заказ {{amount}}',
  distance: '{{distance}} от вас',
  notRefreshed: 'Не получилось обновить список',
  rating: 'Оценка {{rating}}',
  highDemand: 'высокий спрос',
};

export const {t} = generateTranslation(
  {ru: {translation: {storeFilteredScreen: listTexts}}},
  'storeFilteredScreen',
);

const hasTitle = (storeType: string): storeType is keyof typeof listTexts.titles =>
  Object.hasOwn(listTexts.titles, storeType);

export const getListTitle = (known: string | undefined, storeType: string): string =>
  known || t(hasTitle(storeType) ? `titles.${storeType}` : 'title');
