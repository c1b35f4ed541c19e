export {ProductFeedbackBlock} from './src/views/feedback-block';
export type {RateProps} from './src/views/rate';
export {Rate} from './src/views/rate';
