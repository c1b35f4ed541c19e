import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        retailerCardOperations: {
          errors: {unknown: 'Что-то пошло не так', guest: 'Войдите, чтобы добавить карту'},
          accessibility: {screenName: 'Карта магазина', remove: 'Убрать карту «{{name}}»'},
          cardNumber: 'Номер карты',
          byPhone: 'Найдём карту по\u00a0вашему номеру {{phone}}',
          signIn: 'Войти',
          retry: 'Обновить',
          added: 'Карта добавлена',
          later: 'Добавить карту можно и\u00a0позже: «Профиль», «Карты лояльности»',
          block: {
            offer: 'Есть карта «{{name}}»?',
            about: 'Добавьте её, и\u00a0баллы придут за\u00a0этот заказ',
            add: 'Добавить',
            active: 'Карта «{{name}}»',
            works: 'Работает в\u00a0этом заказе',
          },
        },
      },
    },
  },
  'retailerCardOperations',
);
