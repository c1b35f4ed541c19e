export {BankPageScreen} from './src/views/bank-page-screen';
