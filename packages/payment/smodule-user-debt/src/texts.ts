import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        userDebt: {
          banner: 'Долг {{sum, priceFormat}}\u00a0₽ за\u00a0прошлый заказ',
          bannerOfOrder: 'Долг {{sum, priceFormat}}\u00a0₽ за\u00a0этот заказ',
          sum: '{{sum, priceFormat}}\u00a0₽',
          title: 'Долг за\u00a0заказ',
          about: 'Карта не\u00a0прошла, когда мы привезли заказ из\u00a0«{{shop}}» {{date}}',
          card: 'Карта •• {{digits}}',
          newCard: 'Новая карта',
          pay: 'Оплатить {{sum, priceFormat}}\u00a0₽',
          chooseCard: 'Выберите карту',
          goToOrder: 'Посмотреть заказ',
          paid: 'Долг оплачен. Спасибо!',
          refused: 'Банк не\u00a0провёл оплату. Попробуйте другую карту',
          failed: 'Не получилось оплатить. Проверьте интернет и\u00a0попробуйте ещё раз',
          unsure: 'Нет связи. Когда она появится, скажем, прошла\u00a0ли оплата: дважды не\u00a0спишем',
          notConfirmed: 'Банк не\u00a0подтвердил оплату. Попробуйте ещё раз',
          confirmation: 'Подтверждение оплаты',
          checkout: {
            title: 'Долг за\u00a0прошлый заказ',
            about:
              'Мы добавили {{sum, priceFormat}}\u00a0₽ к\u00a0сумме этого заказа: одна оплата закроет и\u00a0долг',
            understood: 'Понятно',
          },
          accessibility: {close: 'Закрыть', cards: 'Чем оплатить'},
        },
      },
    },
  },
  'userDebt',
);
