import {isWebUrl} from '@lmco/core-utils';
import type {IsPictureAddress} from './source.types';

export const isPictureAddress: IsPictureAddress = isWebUrl;
