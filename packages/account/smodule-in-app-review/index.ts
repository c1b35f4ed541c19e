export {setInAppReviewModuleDeps} from './src/deps';
export {effects as inAppReviewEffects} from './src/effects';
export {IN_APP_REVIEW_ID} from './src/ids';

/** Loads the model. Its code isn't needed before the first request for a rating. */
export const loadInAppReview = async () => (await import('./src/model')).InAppReviewModel.shared;
