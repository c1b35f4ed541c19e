import {EPaddings} from '@lmco/dsgn-sstm';
import type {FeatureWidgetsState} from '@lmco/fmodule-widgets';
import {WIDGETS_HEIGHT} from '@lmco/fmodule-widgets/views';
import {FOOD_AT_THE_STADIUM_HEIGHT} from '@lmco/smodule-stadiums';

export const ADDRESS_BLOCK_HEIGHT = 52;

type Header = {
  readonly isHeroBannerAvailable: boolean;
  readonly isAuth: boolean;
  readonly featureWidgetsState: FeatureWidgetsState;
  readonly isShowFoodAtTheStadiumBanner: boolean;
  readonly heroBannerHeight: number;
  readonly debtBannerHeight: number;
  /** Safe area inset at the top of the screen. */
  readonly top: number;
};

/** Returns the offset of the search in the list. A hero banner replaces the inset and the address. */
export const calculatePositionY = ({
  isHeroBannerAvailable,
  isAuth,
  featureWidgetsState,
  isShowFoodAtTheStadiumBanner,
  heroBannerHeight,
  debtBannerHeight,
  top,
}: Header): number =>
  (isHeroBannerAvailable ? heroBannerHeight : top + ADDRESS_BLOCK_HEIGHT) +
  (isShowFoodAtTheStadiumBanner ? FOOD_AT_THE_STADIUM_HEIGHT + EPaddings.x8 : 0) +
  (isAuth ? WIDGETS_HEIGHT[featureWidgetsState] : 0) +
  debtBannerHeight;

/** Distance of the search field from the content above it. */
export const SEARCH_PADDING = {
  belowWidgets: EPaddings.x2,
  belowAddress: 10,
  /** In a separate card. */
  apart: EPaddings.x8,
  /** The sticky search, which appears when the other one has scrolled away. */
  overPage: EPaddings.x4,
} as const;
export type SearchPlace = keyof typeof SEARCH_PADDING;
