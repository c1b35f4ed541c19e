import {isWebUrl} from '@lmco/core-utils';
import type {IsSafeImageUrl} from './source.types';

export const isSafeImageUrl: IsSafeImageUrl = isWebUrl;
