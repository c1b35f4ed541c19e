import type {ReactNode} from 'react';

// Awaits its feature: fmodule-promocodes itself. Until then there is no count to show.
export const PromoCodesCountBadge = (_props: {readonly instanceID: string}): ReactNode => null;
