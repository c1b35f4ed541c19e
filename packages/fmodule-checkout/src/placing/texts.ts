/*
 * Holds the Russian wording for placing an order and exports a `t` bound to it. The texts cover
 * the button's captions, the delivery as soon as possible, the reasons why an order or a payment
 * didn't go through, and the spoken total. Code elsewhere picks a key and passes the values for
 * its slots.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        placing: {
          placeOrderScreen: {
            toOrder: 'Заказать',
            addCompany: 'Указать компанию',
            dolyameInstallment: 'Оплатить частями',
            addCard: 'Оплатить картой',
            pay: 'Оплатить',
          },
          store: {fastShippingRange: 'Как можно скорее'},
          optimisticPostcheckoutStateName: 'Заказ оформлен',
          errors: {
            noConnection: 'Нет связи. Заказ ещё не\u00a0оформлен, всё введённое на\u00a0месте',
            choicesNotSaved:
              'Не\u00a0получилось сохранить ваш выбор. Проверьте связь и\u00a0попробуйте ещё раз',
            notPlaced: 'Заказ не\u00a0оформился. Попробуйте ещё раз',
            notPaid: 'Оплата не\u00a0прошла. Выберите другой способ или попробуйте ещё раз',
            unsure:
              'Связь пропала, и\u00a0мы не\u00a0знаем, оформлен ли\u00a0заказ. Нажмите ещё раз: второго заказа не\u00a0будет',
            totalChanged:
              'Сумма заказа изменилась: теперь {{total, priceFormat}}\u00a0₽. Проверьте и\u00a0нажмите ещё раз',
            totalChangedAtBank:
              'Пока вы\u00a0платили, сумма изменилась: теперь {{total, priceFormat}}\u00a0₽. Прошлая оплата вернётся, нажмите ещё раз',
            addressChanged:
              'Адрес изменили на\u00a0другом устройстве: теперь {{address}}. Проверьте квартиру и\u00a0нажмите ещё раз',
            changedElsewhere:
              'Корзину изменили на\u00a0другом устройстве. Проверьте её и\u00a0оформите заказ ещё раз',
            surge: 'У\u00a0ресторана слишком много заказов. Попробуйте немного позже',
            closed: 'Ресторан сейчас не\u00a0принимает заказы',
            empty: 'В\u00a0заказе ничего нет. Загляните в\u00a0корзину',
          },
          placedBefore: 'Этот заказ уже оформлен. Вот\u00a0он',
          accessibility: {total: 'К\u00a0оплате {{total}}'},
        },
      },
    },
  },
  'placing',
);
