import type {ReactNode} from 'react';

// Awaits its feature: fmodule-promo-code-segment itself. Until then the main page offers none.
export const PromoCodeSegmentBanner = (): ReactNode => null;
