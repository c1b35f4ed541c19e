import {lazy, Suspense} from 'react';
import type {ShellProps} from './shell.types';

const LibrarySheet = lazy(() => import('./library-sheet.native'));

/** The library of sheets is loaded when the first one opens. */
export const Shell = (props: ShellProps) => (
  <Suspense>
    <LibrarySheet {...props} />
  </Suspense>
);
