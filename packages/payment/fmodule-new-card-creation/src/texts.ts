import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        newCardCreation: {
          title: 'Онлайн оплата',
          footnote: 'Мы никому не передаём ваши данные',
          pciDss: 'PCI DSS',
          placeholders: {
            cardNumber: 'Номер карты',
            expiryDate: 'ММ / ГГ',
            cvcCode: 'CVV / CVC',
          },
          placeOrderScreen: {pay: 'Оплатить'},
          errors: {
            cardNumber: 'В\u00a0номере карты 16\u00a0цифр',
            expiryDate: 'Как на\u00a0карте: 12/30',
            cvcCode: 'Три цифры с\u00a0оборота',
            failed: 'Не\u00a0получилось добавить карту. Проверьте данные и\u00a0попробуйте ещё раз',
          },
        },
      },
    },
  },
  'newCardCreation',
);
