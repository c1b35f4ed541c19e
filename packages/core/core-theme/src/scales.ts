/** Spacing in points. `xN` is 2·N. */
export enum EPaddings {
  x0 = 0,
  x1 = 2,
  x2 = 4,
  x3 = 6,
  x4 = 8,
  x6 = 12,
  x8 = 16,
  x10 = 20,
  x12 = 24,
  x16 = 32,
  x20 = 40,
  x24 = 48,
  x32 = 64,
  x40 = 80,
  x60 = 120,
}

/** Corner radii in points. `Rounded` is for pills and circles. */
export enum ERoundings {
  x2 = 4,
  x4 = 8,
  x6 = 12,
  x8 = 16,
  x10 = 20,
  x12 = 24,
  x16 = 32,
  Rounded = 100,
}

/** The spacing scale for style sheets, with additional steps that `EPaddings` lacks. */
export const paddings = {
  x0: 0,
  x1: 2,
  x2: 4,
  x3: 6,
  x4: 8,
  x5: 10,
  x6: 12,
  x8: 16,
  x10: 20,
  x12: 24,
  x14: 28,
  x16: 32,
  x18: 36,
  x20: 40,
  x24: 48,
  x32: 64,
  x40: 80,
  x60: 120,
};

export const roundings = {x1: 2, x2: 4, x4: 8, x6: 12, x8: 16, x10: 20, x12: 24, x16: 32, Rounded: 100};

export const DISABLED_OPACITY = 0.48;
