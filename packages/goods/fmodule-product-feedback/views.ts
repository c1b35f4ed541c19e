export {ProductFeedbackBlock} from './src/views/feedback-block';
export {Rate} from './src/views/rate';
