import type {ReactNode} from 'react';

// Awaits its feature: the monthly status levels. Until then nobody has one.
export const CrownsBanner = (_props: {readonly width: number; readonly height: number}): ReactNode => null;
