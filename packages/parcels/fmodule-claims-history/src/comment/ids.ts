import {multiModule} from '@lmco/core-runtime';
import type {CommentMsg} from './messages';
import type {CommentFlags, CommentState} from './state';

export const claimComment = multiModule<CommentMsg, CommentState, CommentFlags>('fmodule-claim-comment');

/** What is written and not sent yet. */
export const COMMENT_KEY = '@fmodule-claims-history/comment/v1';
/** What has failed since its page was closed, of several parcels. */
export const UNSENT_KEY = '@fmodule-claims-history/unsent/v1';
