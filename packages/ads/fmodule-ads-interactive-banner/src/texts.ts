import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        adsInteractive: {
          yourPromocode: 'Ваш промокод',
          scratchDescription: 'Проведите пальцем по\u00a0экрану\u00a0— и\u00a0подарок появится',
          giftDescription: 'Скопируйте промокод и\u00a0используйте при оформлении заказа',
          pullLeft: 'Потяни налево',
          open: 'Открыть сразу',
          copy: 'Скопировать промокод {{code}}',
        },
      },
    },
  },
  'adsInteractive',
);
