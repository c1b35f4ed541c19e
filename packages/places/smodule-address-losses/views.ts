export {ChangeConfirmation} from './src/views/change-confirmation';
