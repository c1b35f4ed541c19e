export {definitionId, THREE_D_SECURE_SCREEN} from './src/ids';
