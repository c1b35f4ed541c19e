export {publicAskAppReviewModalApi} from './src/api';
