import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PromotionItem} from './server';
import type {State} from './state';

export const PROMOTIONS_SCREEN_NAME = 'PROMOTIONS_SCREEN';

/** The first path fragment of links to this screen. */
export const PROMOTIONS_LINK = 'promotions';

export type Flags = {
  /** Whether the banners are a row on another feature's page, and not a screen of their own. */
  readonly isCarousel: boolean;
  /** The shelf whose banners are shown. If it is missing, all banners are shown. */
  readonly shelfCode?: string | undefined;
  /** If set, these banners are shown and none are requested. */
  readonly banners?: readonly PromotionItem[] | undefined;
  /** Where the row is placed. */
  readonly source?: string | undefined;
  readonly title?: string | undefined;
  /** The link that opened the screen. */
  readonly deeplink?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PROMOTIONS_SCREEN_NAME]: {readonly flags: Flags};
  }
}

export const promotions = multiModule<Msg, State, Flags>('fmodule-promotions');
export const promotionsModuleIdNew = promotions.moduleId;
