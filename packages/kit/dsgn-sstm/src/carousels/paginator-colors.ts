import type {SurfaceColorToken} from '@lmco/core-theme';

export const CarouselSelectedPaginatorColors = {
  surfaceAdditional: 'surfaceAdditional',
  surfaceAccent: 'surfaceAccent',
  surfaceAccentGold: 'surfaceBadgeOrange',
  surfacePrimary: 'surfacePrimary',
} satisfies Record<string, SurfaceColorToken>;

export const CarouselUnselectedPaginatorColors = {
  surfaceSolidTertiary: 'surfaceSolidTertiary',
  surfacePrimary: 'surfacePrimary',
} satisfies Record<string, SurfaceColorToken>;
