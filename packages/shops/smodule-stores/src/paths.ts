import type {Point} from '@lmco/core-utils';
import {endpoint, withQuery} from '@lmco/smodule-http';

export const at = ({lat, lon}: Point) => ({lat, lon});

export const makeStoresPath = (address: Point) => withQuery(endpoint`stores`, at(address));
