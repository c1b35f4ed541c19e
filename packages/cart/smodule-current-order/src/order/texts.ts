import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        orderChanges: {
          notChanged: 'Не\u00a0получилось изменить корзину. Проверьте связь и\u00a0попробуйте ещё раз',
          info: {
            limits: 'Больше нельзя добавить в\u00a0заказ',
            limitsRedesignText: 'Кажется, товар закончился',
            limitsRedesignTitle: 'Больше добавить не получится',
            mergeNotification:
              'У вас уже были товары в корзине. Чтобы они не потерялись, мы их сохранили вместе с новыми',
          },
        },
      },
    },
  },
  'orderChanges',
);
