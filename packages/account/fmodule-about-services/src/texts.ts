import {generateTranslation} from '@lmco/core-translation';

export const {Translation, t} = generateTranslation(
  {
    ru: {
      translation: {
        aboutServiceModal: {
          accessibility: {screenName: 'О сервисе', closeBtn: 'Закрыть'},
          aboutService: 'О сервисе',
          buttons: {dolyameInstallment: 'Как платить частями', deliveryAndPayment: 'Доставка и оплата'},
          links: {offer: 'Оферта', privacyTerms: 'Обработка данных'},
        },
      },
    },
  },
  'aboutServiceModal',
);
