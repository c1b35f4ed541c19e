export {DelayedAccrualBanner} from './src/views/delayed-accrual-banner';
