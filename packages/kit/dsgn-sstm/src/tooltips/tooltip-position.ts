import {clamp} from '@lmco/core-utils';
import type {Box} from './box';
import {TooltipArrowSize} from './measures';

/**
 * `SCREEN_MARGIN` is the space between the tooltip and the screen's edges, `MIN_ARROW_OFFSET` the space
 * between the arrow and the tooltip's rounded corners.
 */
const SCREEN_MARGIN = 8;
const MIN_ARROW_OFFSET = 16;
/** The space between the tooltip and its anchor, which contains the tip of the arrow. */
const GAP = TooltipArrowSize * Math.SQRT2 + 2;

export interface Place {
  left: number;
  top: number;
  arrowLeft: number;
  arrowTop: number;
}

/**
 * Returns the position of a tooltip with this size: above its anchor by default, and on the other side if
 * there isn't enough space. `undefined` if the anchor isn't visible. The arrow's position is relative to the
 * tooltip's corner.
 */
export const getTooltipPosition = (
  anchor: Box,
  screen: Pick<Box, 'width' | 'height'>,
  {width, height}: Pick<Box, 'width' | 'height'>,
  topInset: number,
  position: 'top' | 'bottom' = 'top',
): Place | undefined => {
  const bottom = anchor.y + anchor.height;
  const isSeen = anchor.width > 0 && bottom > 0 && anchor.y < screen.height;
  if (!isSeen) return undefined;
  const middle = anchor.x + anchor.width / 2;
  const left = clamp(middle - width / 2, SCREEN_MARGIN, screen.width - width - SCREEN_MARGIN);
  const topAbove = anchor.y - GAP - height;
  const hasRoomBelow = bottom + GAP + height <= screen.height - SCREEN_MARGIN;
  const isAbove = topAbove >= topInset && (position === 'top' || !hasRoomBelow);
  return {
    left,
    top: isAbove ? topAbove : bottom + GAP,
    arrowLeft: clamp(middle - left, MIN_ARROW_OFFSET, width - MIN_ARROW_OFFSET) - TooltipArrowSize,
    arrowTop: (isAbove ? height : 0) - TooltipArrowSize,
  };
};
