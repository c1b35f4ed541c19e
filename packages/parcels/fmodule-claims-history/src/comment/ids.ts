import {multiModule} from '@lmco/core-runtime';
import type {CommentMsg} from './messages';
import type {CommentFlags, CommentState} from './state';

export const claimComment = multiModule<CommentMsg, CommentState, CommentFlags>('fmodule-claim-comment');

/** The comment that the customer is writing. */
export const COMMENT_KEY = '@fmodule-claims-history/comment/v1';
/** Comments on several parcels that failed after their pages were closed. */
export const UNSENT_KEY = '@fmodule-claims-history/unsent/v1';
