import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {COLLECTION_MULTI_RECS_SCREEN, type CollectionFlags} from './ids';

export const openCollection = (flags: CollectionFlags): Effects =>
  makeNavigateEffect({name: COLLECTION_MULTI_RECS_SCREEN, params: {flags}});
