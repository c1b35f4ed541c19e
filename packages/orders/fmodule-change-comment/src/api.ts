import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ChangeCommentParams} from './ids';
import {CHANGE_COMMENT_SCREEN} from './ids';

/** Opens the screen where the customer changes the comment for the courier of a placed order. */
export const openChangeComment = (params: ChangeCommentParams) =>
  makeNavigateEffect({name: CHANGE_COMMENT_SCREEN, params});
