import type {Effects} from '@lmco/core-runtime';
import type {AnyRequest} from './types';

type Watch = (request: Pick<AnyRequest, 'method' | 'path'>, status: number) => Effects;

const watches: Watch[] = [];

/** For what a refusal says beyond its own request. Whoever has asked gets their answer all the same. */
export const regRefusalWatch = (watch: Watch): void => void watches.push(watch);

export const tellOfRefusal: Watch = (request, status) => watches.map(watch => watch(request, status));
