import type {ReactNode} from 'react';

// Awaits its feature: smodule-crowns itself. Until then nobody has a status level.
export const CrownsBanner = (_props: {readonly width: number; readonly height: number}): ReactNode => null;
