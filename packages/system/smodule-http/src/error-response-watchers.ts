import type {Effects} from '@lmco/core-runtime';
import type {AnyRequest} from './types';

type Watch = (request: Pick<AnyRequest, 'method' | 'path'>, status: number) => Effects;

const watchers: Watch[] = [];

/**
 * Registers a function that is called for each error response and returns additional effects. The response is
 * delivered as usual.
 */
export const regErrorResponseWatcher = (watch: Watch): void => void watchers.push(watch);

export const notifyErrorResponseWatchers: Watch = (request, status) =>
  watchers.map(watch => watch(request, status));
