import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantsBars: {
          stadiumScreen: {
            title: 'Еда на стадионе',
            howTo:
              'Укажите при\u00a0оформлении сектор, ряд и\u00a0место\u00a0— курьер найдёт вас на\u00a0трибуне',
            notRefreshed: 'Не получилось обновить список',
            changeAddressToastText:
              'Адрес изменён на\u00a0стадион {{name}}, {{street}}, дом\u00a0{{building}}',
            loadingFailed: {
              title: 'Что-то пошло не так',
              description: 'Попробуйте\u00a0обновить\u00a0страницу\u00a0— всё\u00a0должно\u00a0заработать',
              buttonText: 'Обновить',
            },
            empty: {
              title: 'По этому адресу ещё\u00a0нет доставки из\u00a0ресторанов',
              description: 'Попробуйте изменить адрес на\u00a0главном экране',
              buttonText: 'Обновить',
            },
          },
        },
      },
    },
  },
  'restaurantsBars',
);
