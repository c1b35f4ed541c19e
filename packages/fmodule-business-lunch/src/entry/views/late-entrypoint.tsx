import {keepTrying} from '@lmco/core-utils';
import {lazy, Suspense} from 'react';
import type {EntrypointProps} from './entrypoint';

// Pages that everybody opens have it somewhere below: its code comes with its instance.
const LateEntrypoint = lazy(() =>
  keepTrying(async () => ({
    default: (await import('./entrypoint')).BusinessLunchEntrypoint,
  })),
);

/** The shelf of combos, of the instance that the page around it has started. */
export const BusinessLunchEntrypoint = (props: EntrypointProps) => (
  <Suspense fallback={null}>
    <LateEntrypoint {...props} />
  </Suspense>
);
