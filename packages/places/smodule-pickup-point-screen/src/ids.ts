import type {NoParams} from '@lmco/smodule-navigation';
import type {PICKUP_POINT_STORES_SCREEN} from '@lmco/smodule-pickup-points';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PICKUP_POINT_STORES_SCREEN]: NoParams;
  }
}

/** The first part of links that open the screen. */
export const LINK_KIND = 'pvz_retailers_list';
