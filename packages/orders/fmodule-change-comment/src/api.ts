import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ChangeCommentParams} from './ids';
import {CHANGE_COMMENT_SCREEN} from './ids';

/** Lets the customer change what the courier of a placed order should know. */
export const openChangeComment = (params: ChangeCommentParams) =>
  makeNavigateEffect({name: CHANGE_COMMENT_SCREEN, params});
