export {DeveloperTools} from './src/views/developer-tools';
