import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {askAppReview} from './ids';
import {msgs} from './messages';

export const publicAskAppReviewModalApi = {
  /** Asks what the customer thinks of the app, if that is due. Whoever uses the browser has no copy from a store. */
  spawn: (): Effects =>
    process.env.EXPO_OS === 'web' ? none() : [askAppReview.start(), askAppReview.send(msgs.ask())],
};
