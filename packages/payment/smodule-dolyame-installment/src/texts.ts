import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        dolyameInstallment: {
          today: 'Сегодня',
          price: '{{price, priceFormat}}\u00a0₽',
          paymentInInstallments: 'Оплата частями',
          orderLimit: 'От\u00a0{{min, priceFormat}}\u00a0₽ можно оплатить частями',
          cartBlock: {
            title: 'Можно оплатить частями',
            title_delivered: 'Частями, не\u00a0считая доставки',
            titleNotEnough: 'Нужен заказ от\u00a0{{min, priceFormat}} до\u00a0{{max, priceFormat}}\u00a0₽',
            descriptionNotEnough: 'вашему не\u00a0хватает {{left, priceFormat}}\u00a0₽',
          },
          chooseAtCheckout: 'Выбрать при оформлении',
          checkout: {
            title: 'Сегодня к\u00a0оплате',
            info: 'Сегодня спишется первая часть, остальные\u00a0— по\u00a0графику. Без\u00a0процентов и\u00a0переплат',
            twoMonthScheduleTitle: 'Можно оплатить частями',
          },
          infoModal: {
            about:
              'Часть суммы спишется сегодня, остальное\u00a0— потом, без\u00a0процентов и\u00a0переплат.',
            payInParts: 'Оплатить частями',
            understood: 'Понятно',
          },
          serviceMoreInfo: {generalText: 'Как всё устроено,', linkText: 'расскажем подробно'},
          bnplInfoList: {
            banksCards: 'Подходит карта любого банка',
            variants: 'Платежи сами спишутся раз в\u00a0две недели',
            payEarly: 'Остаток можно внести раньше срока',
            limit: 'Для заказов от\u00a0{{min, priceFormat}} до\u00a0{{max, priceFormat}}\u00a0₽',
          },
          accessibility: {
            infoButton: 'Как работает оплата частями',
            terms: 'Условия оплаты частями',
            close: 'Закрыть',
            moreDetails: 'Подробнее',
          },
        },
      },
    },
  },
  'dolyameInstallment',
);

/** "412,50 ₽" */
export const writeAmount = (amount: number | string): string => t('price', {price: Number(amount)});
