import {IconNames} from '@lmco/dsgn-sstm';
import {t} from './texts';

/** Name and icon of each entry point. */
export const NewEntryPointsConfig = {
  discounts: {name: t('discounts'), icon: IconNames.offerDiscountStar24},
  catalog: {name: t('catalog'), icon: IconNames.catalogShowcase24},
  purchased: {name: t('purchased'), icon: IconNames.catalogCartCheck24},
  favorites: {name: t('favorites'), icon: IconNames.productCardHeartFilled24},
  pl_retailer: {name: t('pl_retailer'), icon: IconNames.paymentRetailerCard24},
} as const;
