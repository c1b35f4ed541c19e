export {BankPage} from './src/views/bank-page';
export type {BankPageProps} from './src/views/bank-page.types';
export {BankPageScreen} from './src/views/bank-page-screen';
