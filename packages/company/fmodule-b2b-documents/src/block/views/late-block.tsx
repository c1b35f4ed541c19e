import {lateComponent} from '@lmco/core-runtime/views';
import {memo} from 'react';

/**
 * The documents of a company's order. Loaded lazily, so customers without a company never download this code.
 */
export const B2bDocuments = memo(
  lateComponent(async () => (await import('./documents-widget')).B2bDocuments),
);
