import type {Effects} from '@lmco/core-runtime';
import type {AnyRequest} from './types';

type Watch = (request: Pick<AnyRequest, 'method' | 'path'>, status: number) => Effects;

const watches: Watch[] = [];

/**
 * Registers a function that is called for each error response and returns additional effects. The response is
 * delivered as usual.
 */
export const regRefusalWatch = (watch: Watch): void => void watches.push(watch);

export const tellOfRefusal: Watch = (request, status) => watches.map(watch => watch(request, status));
