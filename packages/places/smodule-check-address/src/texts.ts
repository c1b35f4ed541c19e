import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkAddressModal: {
          title: 'Заказ на этот адрес?',
          yes: 'Да',
          no: 'Нет',
          accessibility: {
            screenName: 'Подтверждение адреса. Модальное окно',
            title: 'Заказ на этот адрес {{address}}',
          },
        },
      },
    },
  },
  'checkAddressModal',
);
