import type {Effects, StateSource} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

// Awaits its feature: smodule-promocode-timered-banner itself, a promo code for a limited time. Until then there is none.
export const publicPromocodeTimeredBannerApi = {
  /** Tells whenever the banner comes or goes; which of the two, `getIsBannerVisible` says. */
  subscribe: (_event: 'visibilityStatusChanged', _moduleId: string, _resultMsg: string): Effects => none(),
  unsubscribe: (_event: 'visibilityStatusChanged', _moduleId: string): Effects => none(),
};

export const getIsBannerVisible = (_from: StateSource): boolean => false;
