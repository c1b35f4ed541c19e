import type {ProductBadge, ProductBadgeSet} from '@lmco/smodule-products';
import {MAX_BADGES_TO_SHOW, MEDIUM_BADGE_HEIGHT, SMALL_BADGE_HEIGHT} from './kinds';

export type BarProps = {
  readonly productBadges?: ProductBadgeSet | null | undefined;
  /** How many badges the card has of its own: they stand in the left column, and go first. */
  readonly numOfMorePriorBadges?: number;
  /** Lists have smaller ones. */
  readonly isProductsList?: boolean;
};

const GAP = 2;

export const getBadgeHeight = (isProductsList = false): number =>
  isProductsList ? SMALL_BADGE_HEIGHT : MEDIUM_BADGE_HEIGHT;

const stack = (count: number, height: number): number => count * (height + GAP);

export type Column = {readonly badges: readonly ProductBadge[]; readonly height: number};

/** The service's badges as far as the card's own leave room, and the height of all of them. */
export const getLeftColumn = ({
  productBadges,
  numOfMorePriorBadges = 0,
  isProductsList,
}: BarProps): Column => {
  const badges = (productBadges?.bottomLeft ?? []).slice(
    0,
    Math.max(MAX_BADGES_TO_SHOW - numOfMorePriorBadges, 0),
  );
  const height =
    stack(badges.length, getBadgeHeight(isProductsList)) + stack(numOfMorePriorBadges, MEDIUM_BADGE_HEIGHT);
  return {badges, height: Math.max(height - GAP, 0)};
};

/** These are never cut. */
export const getRightColumn = ({productBadges, isProductsList}: BarProps): Column => {
  const badges = productBadges?.bottomRight ?? [];
  return {badges, height: Math.max(stack(badges.length, getBadgeHeight(isProductsList)) - GAP, 0)};
};
