import type {TermsEntry} from '../types';

/** Whether terms were asked for with the cart at hand; those from lists of stores don't settle an order. */
export const isDCSEntry = (entry: Pick<TermsEntry, 'conditions'> | null | undefined): boolean =>
  entry?.conditions.dataSource === 'dcs';
