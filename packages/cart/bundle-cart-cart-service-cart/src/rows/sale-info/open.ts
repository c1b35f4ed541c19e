import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {SaleInfo} from '../controls';
import {CART_CLUSTER_PRODUCT_SALE_INFO_SCREENS as SCREENS} from './ids';

const screens = {
  adult: SCREENS.ADULT_GOODS_SALE_TERMS_INFO,
  prescription: SCREENS.PRESCRIPTION_DRUGS_SALE_INFO,
} as const satisfies Record<SaleInfo, string>;

export const openSaleInfoScreen = (info: SaleInfo): Effects => makeNavigateEffect({name: screens[info]});
