import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        spendLoyaltyBonuses: {
          olvaLoyaltyCheckoutButton: {
            title: 'Оплатить бонусами',
            upTo: 'до\u00a0{{amount, priceFormat}}',
            applied_0: 'Спишем {{count}}\u00a0бонус',
            applied_1: 'Спишем {{count}}\u00a0бонуса',
            applied_2: 'Спишем {{count}}\u00a0бонусов',
            join: 'Копите бонусы и\u00a0платите ими',
            failed: 'Бонусы не\u00a0загрузились',
            toolForbids: 'При\u00a0таком способе оплаты не\u00a0списываются',
          },
          olvaLoyaltyModal: {
            title: 'Сколько бонусов списать',
            balance:
              'На\u00a0счёте {{balance, priceFormat}}, на\u00a0этот заказ можно до\u00a0{{amount, priceFormat}}',
            slider: 'Бонусы',
            spend: 'Списать {{amount, priceFormat}}',
            takeOff: 'Не\u00a0списывать',
            errorTitle: 'Не\u00a0получилось узнать, сколько можно списать',
            notEnoughBonusesTitle: 'Списывать пока нечего',
            notEnoughBonusesText:
              'На\u00a0счёте {{bonusesLeft}}. Бонусы придут через сутки после того, как вы\u00a0получите заказ',
            notSaved: 'Не\u00a0получилось изменить бонусы. Попробуйте ещё раз',
            takenOff: 'Этот способ оплаты не\u00a0принимает бонусы. Они\u00a0остались на\u00a0счёте',
          },
          refresh: 'Обновить',
        },
      },
    },
  },
  'spendLoyaltyBonuses',
);
