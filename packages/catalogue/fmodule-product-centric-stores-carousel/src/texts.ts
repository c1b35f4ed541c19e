import {generateTranslation} from '@lmco/core-translation';
import {PHARMACY_STORE_CODE} from '@lmco/smodule-stores';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productCentricStoresCarousel: {
          title: 'Магазины',
          pharmacyTitle: 'Аптеки',
          showMore: 'Смотреть все',
          minOrderAmount: 'от {{amount}} ₽',
          deliveryIsNotAvailable: 'Доставка\nнедоступна',
          fastShippingRange: '20–60 мин',
          pickupFrom: 'Самовывоз\nc\u00a0',
          accessibility: {back: 'Назад'},
        },
      },
    },
  },
  'productCentricStoresCarousel',
);

export const getCarouselTitle = (storeType: string): string =>
  t(storeType === PHARMACY_STORE_CODE ? 'pharmacyTitle' : 'title');
