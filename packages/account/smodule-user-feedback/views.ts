export {useDeprecatedFeedbackHandler} from './src/views/use-feedback-handler';
