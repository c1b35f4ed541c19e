export {definitionId} from './src/ids';
