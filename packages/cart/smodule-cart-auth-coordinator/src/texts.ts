import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cartAuthCoordinator: {
          somethingWentWrong: 'Что-то пошло не\u00a0так. Попробуйте ещё раз',
          addProducts: 'Добавьте товары',
          inRetailerOnAmountFirst: ' в\u00a0{{retailerName}} ещё на\u00a0{{remainingValue}}\u00a0₽',
          inRetailerOnAmountRest: ', в\u00a0{{retailerName}} на\u00a0{{remainingValue}}\u00a0₽',
          lessThanMinValueSpecificRetailer:
            'Заказ в\u00a0{{retailerName}} от\u00a0{{minValue}}\u00a0₽. Добавьте товары ещё на\u00a0{{remainingValue}}\u00a0₽',
          dcsValidator: {
            minCartRemaining:
              'Заказ в\u00a0{{retailerName}} от\u00a0{{minValue, priceFormat}}\u00a0₽. Добавьте товары ещё на\u00a0{{remainingValue, priceFormat}}\u00a0₽',
            overweight: 'Не\u00a0получится оформить заказ.\nУдалите {{remove}}',
            atWeightLimit: 'Не\u00a0получится оформить заказ.\nОн\u00a0должен быть легче {{limit}}',
          },
          restaurantPaused: {
            toRestaurants: 'К\u00a0ресторанам',
            toastHighDemandSurge:
              'Высокий спрос\u00a0— оформить заказ не\u00a0получится. Попробуйте заглянуть позже или выбрать другой ресторан',
          },
        },
      },
    },
  },
  'cartAuthCoordinator',
);
