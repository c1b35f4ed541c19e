import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        retailerCards: {
          accessibility: {
            screenName: 'Карты лояльности',
            delete: 'Удалить {{card}}',
            backBtn: 'Вернуться в профиль',
          },
          title: 'Карты лояльности',
          refresh: 'Обновить',
          add: 'Добавить карту',
          signIn: 'Войти',
          sections: {registered: 'Активные карты', notRegistered: 'Добавить'},
          removeCardAlert: {title: 'Удаление карты', buttons: {cancel: 'Отмена', delete: 'Удалить'}},
          errors: {
            title: 'Что-то пошло не так',
            tryToRefreshPageSimple: 'Попробуйте обновить страницу',
            nothingFound: 'Пока тут пусто',
            guest: 'Войдите, чтобы добавить карты магазинов',
          },
        },
      },
    },
  },
  'retailerCards',
);
