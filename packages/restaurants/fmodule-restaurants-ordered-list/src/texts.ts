import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantsOrderedScreen: {
          common: {rarorodeBadgeText: 'Redurez'},
          shelf: {title: 'Вы заказывали', viewAllButtonTitle: 'Смотреть все'},
          screen: {
            title: 'Вы заказывали',
            emptyState: {
              title: 'Что-то\u00a0пошло не\u00a0так',
              description: 'Попробуйте обновить страницу\u00a0— всё\u00a0должно заработать',
              buttonText: 'Обновить страницу',
            },
            nothingHere: {
              title: 'Сюда они не\u00a0доставляют',
              description: 'Зато доставляют другие рестораны',
              buttonText: 'Выбрать другой',
            },
          },
          accessibility: {back: 'Назад'},
        },
      },
    },
  },
  'restaurantsOrderedScreen',
);
