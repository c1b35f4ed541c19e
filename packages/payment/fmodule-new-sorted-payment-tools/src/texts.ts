import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutPaymentTools: {
          buttonLabel: 'Способ оплаты',
          all: 'Все',
          pharmacy: {
            paymentNotification: 'При самовывозе из\u00a0аптек оплатить товары можно только на\u00a0кассе',
          },
          paymentTerms:
            'Обычно оплата проходит день в день. В редких случаях банк может обрабатывать платёж до 5 рабочих дней',
          paymentToolSelectionUnavailableWithoutDetails: 'Выбранный способ оплаты стал недоступен',
          paymentToolSelectionUnavailable:
            'Выбранный способ оплаты стал недоступен. Нажмите на\u00a0него, чтобы\u00a0узнать подробности',
          bnplNotAvailableTryAnotherMethod:
            'Оплатить частями пока не\u00a0получится. Попробуйте другой способ оплаты',
          extraVektoBadgeText: '+{{amount}}\u00a0олвк',
          notSaved: 'Не\u00a0получилось сохранить способ оплаты. Выберите его ещё раз',
          notAvailable: 'Сейчас так заплатить не\u00a0получится',
        },
      },
    },
  },
  'checkoutPaymentTools',
);

export const {t: tBlock} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutPaymentNewComponents: {
          closeAccessibilityLabel: 'Закрыть уведомление',
          gatewayBrokenTitle: 'Сохранённые карты пока не работают',
          gatewayBrokenDescription: 'Обновите страницу. Если не поможет, выберите другой способ оплаты',
          gatewayFixedDescription: 'Сохранённые карты снова работают',
          updateButton: 'Обновить',
          technicalIssuesTitle: 'Оплатить заказ не\u00a0получится\u00a0—\nу\u00a0нас технические сложности',
          noPaymentToolsDescription: 'Свяжитесь со\u00a0службой поддержки',
          serverErrorDescription: 'Обновите страницу. Если\u00a0не\u00a0поможет, попробуйте оплатить позже',
          callToSupportButton: 'Написать в\u00a0поддержку',
          allToolsDisabledTitle: 'Способы оплат недоступны',
          allToolsDisabledDescription: 'Нажмите на\u00a0способ, чтобы\u00a0понять причину',
        },
      },
    },
  },
  'checkoutPaymentNewComponents',
);
