import {keepTrying} from '@lmco/core-utils';
import {lazy, memo, Suspense} from 'react';
import type {B2bDocumentsProps} from './documents-widget';

const Late = lazy(async () => ({
  default: (await keepTrying(() => import('./documents-widget'))).B2bDocuments,
}));

/** The papers of a company's order. Customers who buy for themselves never fetch its code. */
export const B2bDocuments = memo((props: B2bDocumentsProps) => (
  <Suspense>
    <Late {...props} />
  </Suspense>
));
