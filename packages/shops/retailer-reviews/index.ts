export {REVIEWS_LIST_SCREEN} from './src/ids';
export {toReviewedRetailer} from './src/retailer';
