import type {Effects} from '@lmco/core-runtime';
import {publicOlvaAttachApi} from '@lmco/fmodule-olva-id';
import {FeatureFlagServiceInstance, PRIME_NATIVE_SALE_REDESIGN} from '@lmco/smodule-feature-flags';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {SaleSource} from './ids';
import {OLVA_PRIME_NATIVE_SALE, OLVA_PRIME_NATIVE_SALE_V2} from './ids';

export const isRedesigned = (): boolean =>
  FeatureFlagServiceInstance.getIsFeatureFlagEnabled(PRIME_NATIVE_SALE_REDESIGN);

export const publicOlvaPrimeNativeSaleApi = {
  /** Opens the screen that sells the subscription. */
  navigateToPrimeNativeSaleModal: (source?: SaleSource): Effects =>
    makeNavigateEffect({
      name: isRedesigned() ? OLVA_PRIME_NATIVE_SALE_V2 : OLVA_PRIME_NATIVE_SALE,
      params: {source},
    }),
  /** Attaches the bank id, which is required for the subscription. */
  attachBankId: (source: SaleSource): Effects => [
    publicOlvaAttachApi.spawn({}),
    publicOlvaAttachApi.startAttach({source, isForPrime: true}),
  ],
};
