import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PromotionItem} from './server';
import type {State} from './state';

export const PROMOTIONS_SCREEN_NAME = 'PROMOTIONS_SCREEN';

/** How links to the page begin. */
export const PROMOTIONS_LINK = 'promotions';

export type Flags = {
  /** A row on somebody else's page, or a page of its own. */
  readonly isCarousel: boolean;
  /** Whose banners are shown: without it, all. */
  readonly shelfCode?: string | undefined;
  /** Shows these, and asks for none. */
  readonly banners?: readonly PromotionItem[] | undefined;
  /** Where the row stands. */
  readonly source?: string | undefined;
  readonly title?: string | undefined;
  /** That opened the page. */
  readonly deeplink?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PROMOTIONS_SCREEN_NAME]: {readonly flags: Flags};
  }
}

export const promotions = multiModule<Msg, State, Flags>('fmodule-promotions');
export const promotionsModuleIdNew = promotions.moduleId;
