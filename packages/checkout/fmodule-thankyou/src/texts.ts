import {generateTranslation} from '@lmco/core-translation';

export const ru = {
  title: 'Заказ оформлен',
  subtitle: 'Спасибо, что доверяете нам!',
  promocodesBanner: {
    title: {
      one: 'У вас {{promocodesCount}} промокод',
      few: 'У вас {{promocodesCount}} промокода',
      many: 'У вас {{promocodesCount}} промокодов',
    },
    subtitle: 'на следующий заказ',
  },
  info: {
    title: 'Это ваш {{orderSerialNumber}} заказ',
    subtitle: {personal: 'За это время вы', general: 'В среднем за 10 заказов наши пользователи'},
    bonuses: {
      count: '{{count}} ',
      description: {personal: {could: 'могли заработать', done: 'заработали'}, general: 'зарабатывают'},
      accessability: '{{verb}} {{count}} бонусов',
    },
    money: {
      count: '{{count}} ₽',
      description: {personal: 'сэкономили', general: 'экономят'},
      accessability: '{{verb}} {{count}} рублей',
    },
    time: {
      count: {one: '~{{count}} час', few: '~{{count}} часа', many: '~{{count}} часов'},
      description: {personal: 'сберегли для себя и близких', general: 'экономят для себя и близких'},
      accessability: '{{verb}} {{noun}}',
    },
    buttons: {toOrder: 'Всё супер', getBonuses: 'Начать получать бонусы'},
  },
};

export const {t} = generateTranslation({ru: {translation: {thankYouPage: ru}}}, 'thankYouPage');
