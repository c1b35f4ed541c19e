import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        debugPanel: {
          title: 'Панель разработчика',
          back: 'Назад',
          close: 'Закрыть',
          copy: 'Скопировать',

          reportAboutProblem: 'Сообщить о проблеме',
          analyticsEvents: 'События аналитики',
          floatingButton: 'Кнопка панели поверх экранов',
          warningOverlay: 'Не показывать предупреждения',
          frameRate: 'Частота кадров',

          userInfo: {
            optionName: 'Пользователь и устройство',
            userId: 'ID пользователя',
            backendUserUuid: 'ID пользователя на сервере',
            isAuthorized: 'Вход',
            authorized: 'Выполнен',
            guest: 'Не выполнен',
            noToken: 'Токена нет',
          },

          emulateErrors: {
            optionName: 'Имитация ошибок',
            nativeCrash: 'Сбой в нативном коде',
            appCrash: 'Необработанная ошибка',
            appNonFatal: 'Ошибка, после которой всё работает',
          },

          changeAuthToken: {
            optionName: 'Подмена токена доступа',
            description:
              'Приложение будет ходить на сервер с другим токеном, например от тестового аккаунта. Выход или перезапуск вернёт настоящий.',
            token: 'Токен в действии',
            fake: 'Подменный',
            real: 'Настоящий',
            none: 'Вход не выполнен, токена нет',
            newToken: 'Новый токен',
            refused: 'Сервер не принял этот токен',
            set: 'Проверить и подменить',
            reset: 'Вернуть настоящий',
          },

          abTestsInfo: {optionName: 'Флаги и A/B-тесты'},

          inAppReviewTesting: {
            optionName: 'Оценка приложения',
            showStub: 'Показывать заглушку вместо оценки',
          },

          appConfig: {optionName: 'Настройки с сервера', none: 'Настройки ещё не загружены'},

          webView: {
            optionName: 'Веб-страница',
            address: 'Адрес страницы',
            open: 'Открыть',
            wrongAddress: 'Адрес должен начинаться с https://',
          },

          events: {
            title: 'События: {{count}}',
            none: 'Событий пока нет',
            switchedOff: 'Событий пока нет. Они придут, если включён флаг in_app_analytics_event_tracking',
            search: 'Искать',
            clearSearch: 'Стереть',
            clear: 'Очистить список',
            toTop: 'Переместить наверх',
            toBottom: 'Переместить вниз',
            minimize: 'Свернуть',
          },
        },
      },
    },
  },
  'debugPanel',
);
