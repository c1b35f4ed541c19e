export type {ErrorWrapperProps} from './src/views/error-wrapper';
export {ErrorWrapper, ErrorWrapperContent} from './src/views/error-wrapper';
