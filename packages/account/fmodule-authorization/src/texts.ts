import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        auth: {
          labels: {
            loginToProfile: 'Вход в профиль',
            titleFirstString: 'Войдите в\u00a0профиль',
            titleSecondStringWithOlvaId: 'с Olva ID',
            profileDescription: 'Адреса, заказы и любимые товары будут под рукой на любом телефоне',
            or: 'или',
            welcome: 'Войдите по номеру телефона',
            inputPhone: 'Пришлём код в СМС',
            inputPhoneInsteadOfWelcome: 'Промокоды ждут вас',
            inputPhoneBenefits: 'Введите номер телефона, и они появятся в профиле',
            confirmPhone: 'Подтвердите номер телефона',
            confirmPhoneReason: 'По нему с вами свяжутся сборщик и курьер',
            warningPart1New: 'Продолжая, вы принимаете ',
            warningPart2New: 'условия обработки данных',
            promoTermsPart1: 'Хочу получать ',
            promoTermsPart2: 'новости о скидках и акциях',
            partnersAgreement:
              'Разрешаю делиться данными о заказах с партнёрами, чтобы получать их предложения',
            agreementTitle: 'Согласие на рекламу',
            agreementContent:
              'Вы разрешаете сервису «{{appName}}» рассказывать вам о скидках, акциях и новинках: в приложении, в СМС и по электронной почте. Отказаться можно в любой момент в настройках уведомлений.',
            smsTitle: 'Введите код из\u00a0СМС',
            smsDescription: 'Отправили его на номер',
          },
          buttons: {
            signIn: 'Войти',
            authByAppleId: 'Войти с Apple',
            authByOlvaIos: 'Войти с Olva ID',
            authByOlvaAndroid: 'Войти с Olva ID',
            loginOlvaId: 'Войти с Olva ID',
            authByPhone: 'Войти по номеру телефона',
            authForB2B: 'Войти для бизнеса',
            confirmPhoneNumber: 'Получить код',
            changePhone: 'Изменить',
            checkAgain: 'Проверить код ещё раз',
            sendSmsDelay: 'Новый код через {{count}} с',
            sendSmsAgain: 'Отправить новый код',
          },
          options: {myself: 'Для себя', b2b: 'Для бизнеса'},
          info: {olvaIdInfoOlvaCardOnly: 'Понадобится карта Olva'},
          accessibility: {
            phoneInputPlaceholder: 'Номер телефона',
            sendSmsDelayText: 'Новый код можно запросить через {{count}} с',
            smsCode: 'Код из СМС',
            close: 'Закрыть',
            back: 'Назад',
          },
          errors: {
            invalidPhone: 'Введите номер целиком: десять цифр после +7',
            wrongCode: 'Код не подошёл. Проверьте его или запросите\u00a0новый',
            error429title: 'Слишком много попыток',
            error429message: 'Подождите немного и попробуйте ещё раз',
            somethingWentWrong: 'Что-то пошло не так. Попробуйте ещё раз',
          },
          notifications: {noConnection: 'Нет соединения с интернетом. Проверьте связь и попробуйте ещё раз'},
        },
      },
    },
  },
  'auth',
);
