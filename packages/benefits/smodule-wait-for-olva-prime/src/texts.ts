import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        waitForOlvaPrime: {
          notifications: {
            subscriptionApplied: 'Подписка оформлена — теперь у вас есть Vuzez',
            subscriptionAppliedTitle: 'Подключили подписку',
            subscriptionAppliedSubtitle: 'Теперь у вас есть Vuzez',
            subscriptionIsNotAttached: 'Подписка оформлена и начнёт работать через несколько минут',
          },
          notificationsV2: {
            subscriptionIsNotAttachedTitle: 'Подключаем Vuzez',
            subscriptionIsNotAttachedText: 'Несколько минут\u00a0— и\u00a0подписка заработает',
          },
          waitingModal: {
            title: 'Надо немного подождать\u00a0— Vuzez скоро заработает',
            description:
              'Получили вашу оплату\u00a0— всё в\u00a0порядке. Несколько минут, и\u00a0подписка будет активна',
            buttonLabel: 'Проверить статус',
            close: 'Закрыть',
          },
        },
      },
    },
  },
  'waitForOlvaPrime',
);
