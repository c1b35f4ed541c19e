import {late} from '@lmco/core-runtime/views';
import {memo} from 'react';

/** The papers of a company's order. Customers who buy for themselves never fetch its code. */
export const B2bDocuments = memo(late(async () => (await import('./documents-widget')).B2bDocuments));
