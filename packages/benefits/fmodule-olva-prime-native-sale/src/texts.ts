import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olvaPrimeNativeSale: {
          title: 'Vuzez',
          features: 'Что даёт подписка',
          errorContent: {
            title: 'Что-то пошло не так',
            description: 'Попробуйте обновить\u00a0страницу\u00a0—\nвсё должно наладиться',
            buttonTitle: 'Обновить',
          },
          subscriptionUnavailableErrorContent: {
            title: 'Невозможно оформить\nподписку',
            description: 'Повторите попытку ещё раз',
            buttonTitle: 'Повторить',
          },
          join: 'Вступить',
          notifications: {
            notRegistered: 'Чтобы оформить подписку, привяжите Olva\u00a0ID в\u00a0профиле',
            somethingWentWrongTitle: 'Что-то пошло не так',
            somethingWentWrongSubtitle: 'Попробуйте оформить подписку позже',
            subscriptionFailed: 'Оплата не\u00a0прошла. Попробуйте ещё раз',
            subscriptionIsNotAttached: 'Подписка оформлена и\u00a0начнёт работать через несколько минут',
            subscriptionIsNotAttachedTitle: 'Подключаем Vuzez',
            subscriptionIsNotAttachedSubtitle: 'Несколько минут\u00a0— и подписка заработает',
            subscriptionAppliedTitle: 'Подключили подписку',
            subscriptionAppliedSubtitle: 'Теперь у вас есть Vuzez',
          },
          accessibility: {
            backButton: 'Вернуться на предыдущий экран',
            mainScreeTitle: 'Подписка Vuzez',
            join: 'Вступить в\u00a0бонусную программу',
            introTitle: 'Подписка Vuzez: {{title}}',
          },
        },
      },
    },
  },
  'olvaPrimeNativeSale',
);
