import {generateTranslation} from '@lmco/core-translation';

const delivery = 'Бесплатно в\u00a0пункт выдачи';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pickupPointBanners: {
          terms: 'Или бесплатно в\u00a0пункт выдачи рядом',
          accessibility: {
            cartBanner: delivery,
            storeScreenBanner: `${delivery}. Показать магазины`,
            productJobBanner: `${delivery}. Показать магазины`,
            landingBanner: delivery,
            checkoutBanner: delivery,
          },
        },
      },
    },
  },
  'pickupPointBanners',
);
