export {ConnectedSnackbar as BmplProgressSnackbar} from './src/views/connected-snackbar';
