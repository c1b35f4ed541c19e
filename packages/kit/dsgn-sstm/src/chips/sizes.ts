import {EPaddings, StyleRuntime} from '@lmco/core-theme';
import {ESpacings} from '../tokens/older-kit';

export type ChipSize = 's' | 'm' | 'l' | 'xl';

export const CHIP_HEIGHT: Record<ChipSize, number> = {s: 24, m: 32, l: 40, xl: 48};

export const CHIP_PADDING_VERTICAL: Record<ChipSize, number> = {
  s: EPaddings.x1,
  m: EPaddings.x3,
  l: EPaddings.x4,
  // The largest chip has space for a second line.
  xl: EPaddings.x3,
};

const widePadding = {true: EPaddings.x6, false: EPaddings.x8};

/**
 * With an icon or a counter the padding is smaller, because that already keeps the text away from the edge.
 */
export const CHIP_PADDING_HORIZONTAL: Record<ChipSize, Record<'true' | 'false', number>> = {
  s: {true: EPaddings.x4, false: EPaddings.x6},
  m: widePadding,
  l: widePadding,
  xl: widePadding,
};

export type ChipAvatarSize = 's' | 'm';
export const CHIP_AVATAR_HEIGHT: Record<ChipAvatarSize, number> = {s: 32, m: 40};
export const CHIP_AVATAR_IMAGE_SIZE: Record<ChipAvatarSize, number> = {s: 24, m: 32};
export const CHIP_AVATAR_MAX_WIDTH = 142;

export const DEFAULT_COUNTER_COLOR = 'textSecondary';

/** The width of a chip in a grid of two columns. */
export const CHIP_WIDTH = (StyleRuntime.screen.width - (2 * ESpacings.s16 + ESpacings.s8)) / 2;
