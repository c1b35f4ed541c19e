import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olvaLoyaltySpendBonusesForDelivery: {
          singlePriceNoCurrency: '{{price, priceFormat}}',
          rangePriceNoCurrency: '{{priceFrom, priceFormat}}–{{priceTo, priceFormat}}',
          price: '{{price}}\u00a0₽',
          formatPrice: '{{price, priceFormat}}\u00a0₽',
          priceFor: '{{price}}\u00a0₽\u00a0за',
          formatPriceFor: '{{price, priceFormat}}\u00a0₽\u00a0за',
          bonuses: 'бонусы\u00a0Векто',
          bonusCount_0: '{{count}}\u00a0бонус',
          bonusCount_1: '{{count}}\u00a0бонуса',
          bonusCount_2: '{{count}}\u00a0бонусов',
          delivery: 'Доставка ',
          overweightExtraCharge: 'Доплата за тяжёлый заказ —\u00a0',
          deliveryForBonuses: 'Доставка за\u00a0бонусы\u00a0Векто',
          chargeBonusesOnCheckout: 'Можно\u00a0включить при\u00a0оформлении заказа',
          deliveryForBonusesBannerText:
            '1\u00a0бонус\u00a0=\u00a01\u00a0₽. Доставку можно оплачивать полностью, а\u00a0заказы\u00a0— до\u00a0{{maxPercent}}% от\u00a0стоимости',
        },
      },
    },
  },
  'olvaLoyaltySpendBonusesForDelivery',
);
