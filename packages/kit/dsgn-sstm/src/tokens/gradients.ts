export interface GradientProps {
  colors: readonly [string, string, ...string[]];
  start: {x: number; y: number};
  end: {x: number; y: number};
}

/** Props for a gradient component. */
export const LightGradients = {
  surfaceAccentGradient: {colors: ['#5BE7A9', '#4BE340'], start: {x: 0, y: 0}, end: {x: 1, y: 1}},
} satisfies Record<string, GradientProps>;

/** The brand's gradient, from left to right. */
export const GRADIENT_START_POINT = {x: 0, y: 0};
export const GRADIENT_END_POINT = {x: 1, y: 0};
export const GRADIENT_COLORS = ['#4BE340', '#068F9E'] as const;
