/*
 * Holds the Russian wording of the developer panel and its tools, and exports a `t` bound to it.
 * General captions stand at the top and each tool has a group of its own, where `optionName` names
 * the tool; the events list has `title` instead. The panel's screen title isn't taken from here:
 * register.ts writes it out.
 */
import {generateTranslation} from '@lmco/core-translation';

/**
 * `copied` needs `title`, the name of what was copied, and `events.title` needs `count`. The
 * number stands after a colon, so the Russian noun keeps one form for 1, 2 or 5. In
 * `changeAuthToken`, `fake`, `real` and `none` describe three states that exclude one another.
 * `switchedOff` spells out the flag's name and `wrongAddress` the required beginning of an
 * address, so a change to either has to be repeated here.
 */
export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        debugPanel: {
          title: 'Панель разработчика',
          back: 'Назад',
          close: 'Закрыть',
          copy: 'Скопировать',
          copied: '{{title}}: скопировано',

          reportAboutProblem: 'Сообщить о проблеме',
          analyticsEvents: 'События аналитики',
          floatingButton: 'Кнопка поверх экранов',
          warningOverlay: 'Скрывать предупреждения',
          frameRate: 'Частота кадров',

          userInfo: {
            optionName: 'Пользователь и устройство',
            anonymousId: 'Анонимный ID',
            userId: 'ID пользователя',
            backendUserUuid: 'ID пользователя на сервере',
            isAuthorized: 'Вход выполнен',
            yes: 'Да',
            no: 'Нет',
            remoteMessagingToken: 'Токен пуш-уведомлений',
          },

          emulateErrors: {
            optionName: 'Имитация ошибок',
            nativeCrash: 'Сбой в нативном коде',
            appCrash: 'Необработанная ошибка',
            appNonFatal: 'Ошибка, после которой всё работает',
          },

          changeAuthToken: {
            optionName: 'Подмена токена доступа',
            token: 'Новый токен',
            set: 'Проверить и подменить',
            reset: 'Вернуть настоящий',
            fake: 'Сейчас действует подменный токен',
            real: 'Сейчас действует настоящий токен',
            none: 'Вход не выполнен, токена нет',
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
            wrongAddress: 'Адрес начинается с https://',
          },

          events: {
            title: 'События: {{count}}',
            none: 'Событий пока нет',
            switchedOff: 'События не приходят: выключен флаг in_app_analytics_event_tracking',
            search: 'Поиск по событиям',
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
