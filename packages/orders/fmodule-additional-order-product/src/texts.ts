import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        additionalOrderProduct: {
          modalAdditionalOrder: {
            modalProductTitleHead: 'Добавить товар к заказу?',
            // The first letter is a Latin "C". Don't correct it: other parties know the text with exactly
            // these characters.
            modalProductTitle: 'Cтоимость заказа изменится',
            productButtonText: 'Добавить',
          },
          successTitle: 'Товар добавлен в заказ',
          inOrderTitle: 'Товар уже в\u00a0заказе',
          successText: 'Новая стоимость заказа —',
          successLinkText: 'Посмотреть заказ',
          successButtonText: 'Супер!',
          statusModal: {errorTitle: 'Не получится добавить товар к заказу'},
          errorTextButton: 'Оставить в корзине',
          cancel: 'Отменить',
          labels: {per: 'за'},
          price: '{{price, priceFormat}}\u00a0₽',
          unanswered: {
            title: 'Магазин не\u00a0ответил',
            text: 'Проверьте интернет и\u00a0попробуйте ещё раз. Дважды товар не\u00a0добавим',
            retry: 'Попробовать ещё раз',
          },
          additionalOrderCard: {title: 'Забыли что\u2011то? Добавьте к\u00a0заказу, привезём вместе'},
          inCart: 'Товар в\u00a0корзине',
          exit: {title: 'Добавляем к\u00a0заказу', button: 'Готово'},
          merge: {
            errorTitle: 'Не получится добавить товар к заказу',
            successTitleCart: 'Добавили товары к заказу',
            clear: 'Понятно',
            unanswered:
              'Проверьте интернет. Товары, которые не\u00a0попали в\u00a0заказ, останутся в\u00a0корзине',
          },
        },
      },
    },
  },
  'additionalOrderProduct',
);
