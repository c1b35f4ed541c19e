import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutNewCard: {
          header: 'Новая карта',
          requestErrorTitle: 'Страница не загрузилась',
          requestErrorDesc: 'Обновите страницу. Если не поможет, попробуйте добавить карту позже',
          requestErrorButton: 'Обновить',
          alertTitle: 'Вернуться к способам оплаты?',
          alertDesc: 'Введённые данные\nне сохранятся',
          alertBtnStay: 'Остаться',
          alertBtnLeave: 'Вернуться',
          errorTitle: 'Не получилось привязать карту',
          errorDesc: 'Свяжитесь с\u00a0поддержкой вашего банка\nили\u00a0введите данные другой карты',
          errorButton: 'Понятно',
          card: 'Картой онлайн',
          errorSnackbar: 'Что-то пошло не так. Попробуйте еще раз',
        },
      },
    },
  },
  'checkoutNewCard',
);
