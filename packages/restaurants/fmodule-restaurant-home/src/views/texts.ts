import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantScreen: {
          category: 'Разделы меню',
          etaErrorFull: 'Не узнали время доставки',
          paused: 'Ресторан закрыт',
          surge: 'Высокий спрос — пока не привозим',
          pickupAt: 'Где забрать',
          failed: {
            title: 'Ресторан не загрузился',
            description: 'Попробуйте ещё раз или загляните в\u00a0другой',
          },
          gone: {
            title: 'Такого ресторана больше нет',
            description: 'Зато рядом есть другие',
          },
          retry: 'Обновить',
          otherRestaurants: 'Другие рестораны',
          notHere: {
            title: '{{name}} сюда не\u00a0доставляет',
            description: 'Выберите другой ресторан или верните прежний адрес',
          },
          menuFailed: 'Меню не загрузилось',
          menuEmpty: 'Здесь пока нет блюд',
          ads: 'Реклама',
          promoBadgeModal: {exitButton: 'Понятно'},
          legalInfo: {
            hours: 'Часы работы',
            dayOff: 'закрыто',
            seller: 'Продавец',
            inn: 'ИНН',
            ogrn: 'ОГРН',
            address: 'Адрес',
          },
          accessibility: {
            taxonLabel: 'Раздел меню — {{name}}',
            screenName: 'Ресторан {{name}}. Меню',
            back: 'Назад',
            search: 'Найти блюдо',
            share: 'Поделиться рестораном',
            info: 'О ресторане: часы работы и продавец',
            allTaxons: 'Все разделы меню',
            reviews: 'Читать отзывы',
            rating: 'Рейтинг - {{first}} целых и {{second}} десятых балла из пяти',
          },
        },
      },
    },
  },
  'restaurantScreen',
);
