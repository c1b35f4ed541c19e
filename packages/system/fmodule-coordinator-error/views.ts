export {ErrorScreen} from './src/views/error-screen';
