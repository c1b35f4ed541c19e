import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bProfile: {
          inn: 'ИНН',
          switchScenario: 'Сменить профиль',
          documents: 'Документы и акты',
          exchange: 'Статус ЭДО',
          connected: 'Подключён',
          addCompany: 'Добавить компанию',
          exitFromCompany: 'Покинуть компанию',
          logout: 'Выйти',
          orderDocument: 'Заказать акт сверки',
          orderedDocuments: 'Заказанные документы',
          connectEdm: {
            title: 'Подключите ЭДО',
            text: 'Закрывающие документы придут сразу, без бумаги',
          },
          accessibility: {
            screenName: 'Экран профиля компании',
            menuItem: 'Раздел {{name}}',
            logout: 'Выйти из профиля',
            close: 'Закрыть',
          },
          tour: {
            next: 'Дальше',
            end: 'Понятно',
            INITIAL: {
              title: 'Это профиль компании',
              text: 'Пока он выбран, заказы оплачивает компания',
            },
            PROFILE_SWITCH: {
              title: 'Покупаете и\u00a0для себя?',
              text: 'Здесь можно вернуться к\u00a0личному профилю или выбрать другую компанию',
            },
            BALANCE: {
              title: 'Баланс компании',
              text: 'Отсюда оплачиваются заказы по\u00a0счёту',
            },
            DOCUMENTS: {
              title: 'Закрывающие документы',
              text: 'Акты сверки и\u00a0всё, что вы\u00a0заказали, лежит здесь',
            },
            PERSONAL_MANAGER: {
              title: 'Ваш менеджер',
              text: 'Поможет с\u00a0заказом и\u00a0ответит на\u00a0вопросы',
            },
          },
        },
      },
    },
  },
  'b2bProfile',
);
