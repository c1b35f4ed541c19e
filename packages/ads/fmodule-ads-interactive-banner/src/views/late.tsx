import {keepTrying} from '@lmco/core-utils';
import {type ComponentProps, lazy, Suspense} from 'react';
import type {AdsInteractiveBanner as Banner} from './interactive-banner';

const LateBanner = lazy(() =>
  keepTrying(async () => ({default: (await import('./interactive-banner')).AdsInteractiveBanner})),
);

/** Few advertisements are one: its code comes with the first. */
export const AdsInteractiveBanner = (props: ComponentProps<typeof Banner>) => (
  <Suspense fallback={null}>
    <LateBanner {...props} />
  </Suspense>
);
