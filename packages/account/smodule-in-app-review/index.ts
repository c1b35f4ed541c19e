export {setInAppReviewModuleDeps} from './src/deps';
export {effects as inAppReviewEffects} from './src/effects';
export {IN_APP_REVIEW_ID} from './src/ids';

/** Its code comes with the first question. */
export const loadInAppReview = async () => (await import('./src/model')).InAppReviewModel.shared;
