import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantsList: {
          header: 'Рестораны',
          rarorodeBadgeText: 'Redurez',
          notRefreshed: 'Не получилось обновить рестораны',
          restaurantError: {
            title: 'Рестораны не загрузились',
            description: 'Попробуйте ещё раз, обычно это помогает',
            buttonTitle: 'Обновить',
          },
          moreLost: {text: 'Остальные рестораны не\u00a0загрузились', buttonText: 'Обновить'},
          unavailable: {
            title: 'Сюда рестораны пока не\u00a0доставляют',
            description: 'Попробуйте другой адрес',
            buttonText: 'Изменить адрес',
          },
          highDemandNotification: {
            title: 'Сейчас очень много заказов',
            description: 'Рестораны не\u00a0успевают их\u00a0доставлять. Загляните чуть позже',
          },
          card: {
            closed: 'Ресторан закрыт',
            minOrderAmountText: 'Заказ\u00a0от\u00a0{{minOrderAmount}}\u00a0₽',
            withBonuses: 'до {{percent}} бонусами',
            prices: {low: 'недорого', average: 'средние цены', high: 'высокие цены'},
          },
          referral: {
            title: 'Посоветуйте ресторан',
            description: 'Какого места здесь не\u00a0хватает?',
          },
          noAddress: 'Укажите адрес',
          rubleSign: '₽',
        },
      },
    },
  },
  'restaurantsList',
);
