import type {NoParams} from '@lmco/smodule-navigation';

export const CART_CLUSTER_PRODUCT_SALE_INFO_SCREENS = {
  ADULT_GOODS_SALE_TERMS_INFO: 'ADULT_GOODS_SALE_TERMS_INFO',
  PRESCRIPTION_DRUGS_SALE_INFO: 'PRESCRIPTION_DRUGS_SALE_INFO',
} as const;

type SaleInfoScreen = keyof typeof CART_CLUSTER_PRODUCT_SALE_INFO_SCREENS;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable extends Readonly<Record<SaleInfoScreen, NoParams>> {}
}
