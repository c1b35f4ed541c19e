import {e, lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const ASK_APP_REVIEW_SCREEN = 'AskAppReviewScreen';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ASK_APP_REVIEW_SCREEN]: {readonly screenTestID?: string} | undefined;
  }
}

export const askAppReview = lateModule<Msg, State>('fmodule-ask-app-review-modal', 'smodule');

export const effects = e.effects({LaunchNativeReview: e.payload('void')}, 'fmodule-ask-app-review-modal');
