export const IN_APP_REVIEW_ID = 'smodule-in-app-review';

export const InAppReviewType = {
  IN_APP: 'IN_APP',
  STUB: 'STUB',
  REDIRECT_TO_STORE: 'redirectToStore',
} as const;
export type InAppReviewType = (typeof InAppReviewType)[keyof typeof InAppReviewType];
