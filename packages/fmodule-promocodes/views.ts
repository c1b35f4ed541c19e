import type {ReactNode} from 'react';

// Awaits its feature: fmodule-promocodes itself. Until then there is no count to show.
export const PromoCodesCountBadge = (_props: {readonly instanceID: string}): ReactNode => null;

// Awaits its feature: fmodule-promocodes itself. Until then the main page offers none.
export const PromoCodeSegmentBanner = (): ReactNode => null;
