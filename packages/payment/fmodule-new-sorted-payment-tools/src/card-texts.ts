import {generateTranslation} from '@lmco/core-translation';

export const {t: tCard} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutPaymentEntityCard: {
          accessibility: {
            byOvPayCard: 'Карта опэй. Последние четыре цифры {{digits}}',
            byNewOvPayCard: 'Новая карта опэй.',
          },
          paymentInstrumentButtonAccessibilityLabel: 'Выбрать способ оплаты',
          bonuses_0: '+{{count}}\u00a0бонус',
          bonuses_1: '+{{count}}\u00a0бонуса',
          bonuses_2: '+{{count}}\u00a0бонусов',
          cardWithDigits: 'Карта ••\u00a0{{digits}}',
          // For places with little space.
          short: {
            newCard: 'Новая карта',
            bank: 'Приложение банка',
            parts: 'Частями',
            qr: 'По\u00a0QR-коду',
            cash: 'На\u00a0кассе',
            invoice: 'Новый счёт',
          },
        },
      },
    },
  },
  'checkoutPaymentEntityCard',
);

export const {t: tWays} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutPaymentComponents: {
          title: 'Способ оплаты',
          label: 'Способ оплаты',
          newCard: 'Новой картой онлайн',
          card: 'Картой онлайн',
          corporate: 'Бизнес',
          uponPickup: 'На кассе в магазине',
          uponPharmPickup: 'На кассе в аптеке',
          payUponPickup: 'Оплатите картой или наличными',
          newInvoice: 'Новым счётом для бизнеса',
          bank: 'Через приложение банка',
          paymentToolDescriptionSubmit: 'Понятно',
          close: 'Закрыть',
          'pavoqr-title': 'Оплата по QR-коду',
          'pavoqr-subTitle': 'Через приложение банка',
          'pavoqr-description':
            'Откройте приложение банка и\u00a0отсканируйте QR\u2011код — его покажет курьер',
          installmentPlanHelper: 'Заказы от {{minOrderAmount}} ₽ до {{maxOrderAmount}} ₽, на 1 месяц',
          dolyameInstallmentHelper: '25% сейчас, остальное в\u00a0течение 1,5\u00a0месяцев',
          b2b: {
            confirmationByCode: {
              enterPhone: 'Укажите телефон',
              smsInfo: ' — на него отправим СМС с\u00a0кодом, который нужно назвать курьеру',
              hasContactPhone: {
                toPhone: 'На номер ',
                smsInfo: ' отправим СМС с\u00a0кодом\u00a0— назовите его курьеру, чтобы\u00a0получить заказ.',
              },
            },
          },
        },
      },
    },
  },
  'checkoutPaymentComponents',
);
