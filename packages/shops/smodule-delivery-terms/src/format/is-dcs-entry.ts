import type {TermsEntry} from '../types';

/**
 * Whether the terms were requested for the current cart. Terms from a list of stores aren't enough for an
 * order.
 */
export const isDCSEntry = (entry: Pick<TermsEntry, 'conditions'> | null | undefined): boolean =>
  entry?.conditions.dataSource === 'dcs';
