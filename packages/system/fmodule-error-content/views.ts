export {DefaultErrorContent, ErrorContent} from './src/views/error-content';
export {useErrorType} from './src/views/use-error-type';
