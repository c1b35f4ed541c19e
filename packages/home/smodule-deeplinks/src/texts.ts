/*
 * Adds the Russian texts of the deep links to the shared translations as a side effect of being
 * imported. Nothing is exported, so an import that looks unused still matters.
 */
import {addResource} from '@lmco/core-translation';

addResource({
  ru: {
    translation: {
      deepLinks: {
        orderNotFound: 'Заказ не найден',
        orderNotOpened: 'Не получилось открыть заказ',
        retry: 'Повторить',
        installmentPlanApproved: 'Рассрочка одобрена',
        installmentPlanNotApproved: 'Банк не одобрил рассрочку',
        referralMessage: 'Войдите, чтобы пригласить друзей',
      },
      storeScreen: {
        snackBarMessageDeepLink: {
          specifyAddress: 'Укажите адрес, и мы покажем магазины рядом',
          notAvailableCategory: 'Таких магазинов по вашему адресу пока нет',
        },
      },
    },
  },
});
