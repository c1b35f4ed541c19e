import type {Point} from '@lmco/core-utils';
import {endpoint, withQuery} from '@lmco/smodule-http';

export const getCoordinates = ({lat, lon}: Point) => ({lat, lon});

export const makeStoresPath = (address: Point) => withQuery(endpoint`stores`, getCoordinates(address));
