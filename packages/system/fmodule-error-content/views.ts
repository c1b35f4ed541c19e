export type {DefaultErrorContentProps, ErrorContentProps} from './src/views/error-content';
export {DefaultErrorContent, ErrorContent} from './src/views/error-content';
export type {ErrorSheetProps} from './src/views/error-sheet';
export {ErrorSheet} from './src/views/error-sheet';
export {useErrorType} from './src/views/use-error-type';
