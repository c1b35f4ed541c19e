export {publicBmplSnackbarApi} from './src/api';
export {instanceModuleId} from './src/ids';
