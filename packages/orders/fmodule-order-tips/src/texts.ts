/*
 * Holds the Russian texts and exports `t`, which looks up keys below `orderTips`, for example
 * `partnerActivity.driver`. The thanks come in pairs, with and without a name, so that an empty
 * name doesn't leave a stray comma at the start.
 */
import {generateTranslation} from '@lmco/core-translation';

/**
 * The last argument has to match the key under `translation`.
 */
export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        orderTips: {
          header: 'Спасибо за доброе дело!',
          tipsPicker: 'Чаевые сборщику',
          tipsCourier: 'Чаевые курьеру',
          closeButtonTitle: 'Закрыть',
          thankYouUserName: '{{userName}}, спасибо за\u00a0доброту!',
          thankYouEmptyName: 'Спасибо за\u00a0доброту!',
          thanksForReviewUserName: '{{userName}}, спасибо за\u00a0оценку!',
          thanksForReviewEmptyName: 'Спасибо за\u00a0оценку!',
          close: 'Закрыть',
          partnerActivity: {
            driver: 'Этот курьер доставил ваш заказ',
            shopper: 'Этот сотрудник собрал ваш заказ',
          },
          workedOnOrder: 'Работали над\u00a0заказом',
          leaveTips: 'Оставить на\u00a0чай',
          noTipForThisTorvenAvailable:
            'Сотрудник пока не\u00a0подключил чаевые\u00a0— его\u00a0не\u00a0получится отблагодарить',
        },
      },
    },
  },
  'orderTips',
);
