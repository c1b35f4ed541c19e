import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const DEEPLINK_NAME = 'brandpage';
export const EBrandPageScreens = {BRAND_PAGE: 'BRAND_PAGE_SCREEN'} as const;

export type BrandPageFlags = {
  readonly brandPageId: string;
  /** The store whose products the page offers. */
  readonly storeId: number;
  readonly retailerId: string | number;
  /** Analytics data of the press that opened the page. */
  readonly additionalAnalytic?: unknown;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [EBrandPageScreens.BRAND_PAGE]: {readonly flags: BrandPageFlags};
  }
}

export const brandPage = multiModule<Msg, State, BrandPageFlags>('fmodule-ads-brand-page');
export const {moduleId} = brandPage;
