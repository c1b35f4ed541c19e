import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        paymentCards: {
          title: 'Банковские карты',
          guest: 'Войдите, чтобы увидеть свои карты',
          cardsEmptyTitle: 'У вас пока нет карт',
          cardsEmptyDescription: 'Банковскую карту можно добавить при\u00a0оформлении заказа',
          clear: 'Понятно',
          corporate: 'Бизнес',
          expires: 'До {{month}}/{{year}}',
          removal: {
            title: 'Удалить карту?',
            description: 'Карта{{name}} исчезнет из\u00a0способов оплаты. Добавить её можно снова',
            cancel: 'Отмена',
            approve: 'Удалить',
            failed: 'Карта не\u00a0удалилась. Попробуйте ещё раз',
          },
          accessibility: {
            screenName: 'управление картами',
            backBtn: 'Закрыть экран управления банковскими картами',
            deleteBtn: 'Удалить карту',
            card: 'Карта {{type}}. Последние четыре цифры номера {{number}}',
          },
          errorPage: {
            title: 'Что-то не так с интернетом',
            subTitle: 'Попробуйте проверить подключение\nи обновить страницу',
            refresh: 'Обновить',
          },
        },
      },
    },
  },
  'paymentCards',
);
