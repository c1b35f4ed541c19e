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
  /** The inset of the screen's upper edge. */
  readonly top: number;
};

/** Where the search begins in the list. A hero banner takes the place of the inset and the address. */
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

/** How far the field keeps from what is above it. */
export const SEARCH_PADDING = {
  belowWidgets: EPaddings.x2,
  belowAddress: 10,
  /** In an island of its own. */
  apart: EPaddings.x8,
  /** The one that shows once the other has scrolled away. */
  overPage: EPaddings.x4,
} as const;
export type SearchPlace = keyof typeof SEARCH_PADDING;
