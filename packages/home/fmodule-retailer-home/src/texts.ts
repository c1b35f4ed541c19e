import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        homeScreen: {
          findInStore: 'Найти в {{storeName}}',
          allCategories: 'Все категории',
          search: 'Поиск',
          buy: 'Купить',
          distanceStore: 'Магазин рядом',
          distanceStorePickupPoint: 'Пункт выдачи рядом',
          recommendations: {
            allRecommendationTitle: 'Стоит присмотреться',
            discountRecommendationTitle: 'Скидки для вас',
            recommend: 'Рекомендуем',
            newRecs: 'Новинки',
            previousRecs: 'Уже покупали',
            highDemandRecs: 'Сейчас нарасхват',
          },
          accessibility: {goToPreviousScreenLabel: 'Вернуться на предыдущий экран'},
          pickupAddressOnMap: 'Посмотреть на карте',
          addAllToCart: 'Добавить все в корзину?',
          previousOrder: 'Ваш прошлый заказ',

          pickupAddressLabel: 'Адрес самовывоза - {{text}}',
          changeAddress: 'Адрес доставки: {{address}}. Изменить',
          chooseAddress: 'Указать адрес',
          leftGoods: {
            toDeliver: 'Товары на\u00a0доставку ждут в\u00a0корзине',
            toCollect: 'Товары на\u00a0самовывоз ждут в\u00a0корзине',
            elsewhere: 'Товары из\u00a0другого магазина сети ждут в\u00a0корзине',
          },
          failed: 'Не\u00a0получилось загрузить каталог',
          emptyCatalogue: 'Полки пока пустые. Загляните чуть позже',
          noStore: {
            title: 'Выберите магазин',
            description: 'Покажем его товары и\u00a0сразу скажем, когда привезут',
            button: 'Все магазины',
          },
          notOpened: {
            title: 'Магазин не\u00a0открылся',
            description: 'Попробуйте ещё раз или выберите другой',
            button: 'Обновить',
          },
          unserved: {
            title: 'Этого магазина здесь нет',
            description: 'Выберите другой: покажем всех, кто привезёт по\u00a0вашему адресу',
          },
          notHere: {
            title: '{{name}} сюда не\u00a0доставляет',
            description: 'Выберите другой магазин или верните прежний адрес',
            button: 'Другие магазины',
          },
          notSelected: 'Не\u00a0получилось сменить магазин. Попробуйте ещё раз',
        },
      },
    },
  },
  'homeScreen',
);
