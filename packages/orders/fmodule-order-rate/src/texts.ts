import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        orderRate: {
          rateOrder: 'Оценить заказ',
          error: 'Оценка заказа недоступна',
          next: 'Дальше',
          send: 'Отправить',
          somethingWentWrong: 'Что-то пошло не так',
          signIn: 'Войти',
          guest: {title: 'Войдите, чтобы оценить', text: 'Так мы найдём ваш заказ'},
          unavailable: 'Похоже, этот заказ уже нельзя оценить',
          sending: 'Ваша оценка уже отправляется',
          notSent: 'Оценка могла не\u00a0отправиться. Попробуйте ещё раз',
          thanks: 'Спасибо за\u00a0оценку!',
          close: 'Закрыть',
          assembly: 'Как собрали заказ?',
          dishes: 'Как вам блюда?',
          shipping: 'Как привезли заказ?',
          comment: 'Хотите что-то добавить?',
          scores: {assembly: 'Сборка', dishes: 'Блюда', shipping: 'Доставка'},
          leaving: {
            title: 'Выйти без оценки?',
            text: 'То, что вы отметили, не сохранится',
            stay: 'Продолжить',
            leave: 'Выйти',
          },
        },
      },
    },
  },
  'orderRate',
);
