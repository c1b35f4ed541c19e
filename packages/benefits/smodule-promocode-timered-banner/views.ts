import type {ReactNode} from 'react';

/** At the bottom of a page of goods. Awaits its feature: smodule-promocode-timered-banner itself. */
export const PromocodeTimeredBanner = (): ReactNode => null;
