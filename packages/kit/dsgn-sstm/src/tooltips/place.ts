import {clamp} from '@lmco/core-utils';
import type {Box} from './box';
import {TooltipArrowSize} from './measures';

/** Between the bubble and the screen's edges, and between the arrow and the bubble's round corners. */
const MARGIN = 8;
const CORNER = 16;
/** From the bubble to its anchor; the tip of the arrow lies in it. */
const GAP = TooltipArrowSize * Math.SQRT2 + 2;

export interface Place {
  left: number;
  top: number;
  arrowLeft: number;
  arrowTop: number;
}

/**
 * Where a bubble of this size stands: above its anchor or, if wished, below, and on the other side when there is no room.
 * Nothing when the anchor can't be seen. The arrow's place counts from the bubble's corner.
 */
export const placeBubble = (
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
  const left = clamp(middle - width / 2, MARGIN, screen.width - width - MARGIN);
  const topAbove = anchor.y - GAP - height;
  const hasRoomBelow = bottom + GAP + height <= screen.height - MARGIN;
  const isAbove = topAbove >= topInset && (position === 'top' || !hasRoomBelow);
  return {
    left,
    top: isAbove ? topAbove : bottom + GAP,
    arrowLeft: clamp(middle - left, CORNER, width - CORNER) - TooltipArrowSize,
    arrowTop: (isAbove ? height : 0) - TooltipArrowSize,
  };
};
