/** Where lunches are one thing among many, a card is but a line with pictures. */
export type Size = 'normal' | 'small';

export const COMBO_VIEW_HEIGHT: Readonly<Record<Size, number>> = {normal: 272, small: 76};

/** The title of the shelf, and the room above and below. */
const AROUND = 76;

/** Of the whole shelf: its place is kept until it comes. */
export const getShelfHeight = (size: Size): number => COMBO_VIEW_HEIGHT[size] + AROUND;
