import {generateTranslation} from '@lmco/core-translation';

const status = {
  accepted: 'Заказ принят',
  cancelling: 'Отменяем заказ',
  cancelled: 'Заказ отменён',
  checkoutIssues: 'Не\u00a0прошла оплата',
  shipping: 'Посылка в\u00a0пути',
  shipped: 'Посылка доставлена',
};

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        daasCore: {
          status,
          details: {
            search: 'Ищем курьера',
            longSearch: 'Ищем курьера дольше обычного. Можно подождать или\u00a0отменить заказ',
            assigned: 'Курьер скоро поедет за\u00a0посылкой',
            arriving: 'Курьер едет за\u00a0посылкой',
            arrived: 'Курьер на\u00a0месте. Передайте ему посылку',
            pickuped: 'Курьер забрал посылку',
            shipping: 'Курьер везёт посылку',
            delivered: 'Курьер приехал к\u00a0получателю',
            notFound: 'Свободного курьера не\u00a0нашлось. Деньги вернутся на\u00a0карту',
            payment: 'Проверьте карту или\u00a0выберите другую и\u00a0повторите заказ',
            noMoney: 'На\u00a0карте не\u00a0хватило денег. Выберите другую и\u00a0повторите заказ',
            support: 'Заказ отменила поддержка. Деньги вернутся на\u00a0карту',
            cancelling: 'Предупреждаем курьера',
            returning: 'Курьер везёт посылку обратно',
            returnDelivered: 'Курьер привёз посылку обратно',
            returned: 'Посылка вернулась к\u00a0отправителю',
          },
          take: 'Заберём {{time}}',
          deliver: 'Доставим к\u00a0{{time}}',
        },
      },
    },
  },
  'daasCore',
);

/** Status titles for the cards in lists of orders. */
export const {t: ClaimStatusTranslation} = generateTranslation(
  {
    ru: {
      translation: {daasClaimStatus: {status: {...status, unknown: 'Заказ на\u00a0доставку посылки'}}},
    },
  },
  'daasClaimStatus',
);
