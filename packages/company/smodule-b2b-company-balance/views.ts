export {CheckoutBalanceWidget, CompanyBalanceWidget} from './src/views/late-widgets';
