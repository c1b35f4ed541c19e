import type {Env} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';

/** Returns the number of the shipment that the customer is about to order. */
export const getCurrentShipmentNumberFromEnv = (env: Pick<Env, 'state'>): string | undefined =>
  getCurrentOrderFromEnv(env)?.shipments.find(({checkout}) => checkout)?.number;

/** Returns the documents by id, in the order of the list. */
export const mapDocuments = <Document extends {readonly id: number | string}>(
  documents: readonly Document[],
): ReadonlyMap<Document['id'], Document> => new Map(documents.map(document => [document.id, document]));
