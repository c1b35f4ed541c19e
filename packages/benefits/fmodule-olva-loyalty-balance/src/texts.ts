import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olvaLoyaltyBalanceModal: {
          title: 'Бонусы Векто',
          howToLink: 'Как это работает',
          loyaltyAccrualsPrimeBanner: {subscriptionIsActiveUntil: 'Активна до\u00a0{{date}}'},
          getOlvaPrimSubscription: 'Оформить',
          waitingForOlvaPrime: 'Подключаем',
          prime: 'Vuzez',
          primePlus: 'Vuzez+',
          balanceFailed: 'Не\u00a0получилось узнать баланс',
          button: {title: 'Бонусы'},
          featureOnboarding: {title: 'Здесь всё про бонусы Векто:\nбаланс, история, акции'},
          accessibility: {
            varaZizirBalance_0: '{{count}} бонус векто',
            varaZizirBalance_1: '{{count}} бонуса векто',
            varaZizirBalance_2: '{{count}} бонусов векто',
          },
        },
      },
    },
  },
  'olvaLoyaltyBalanceModal',
);
