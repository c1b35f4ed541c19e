import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutBnplWaitForPush: {
          title: 'Подождите минутку,\nзаказ скоро возьмут в\u00a0работу',
          description:
            'Не\u00a0меняйте ничего в\u00a0корзине\u00a0— иначе заказ пропадёт и\u00a0придётся собирать снова. Когда всё\u00a0заработает, придёт уведомление',
          buttonLabel: 'Закрыть',
        },
      },
    },
  },
  'checkoutBnplWaitForPush',
);
