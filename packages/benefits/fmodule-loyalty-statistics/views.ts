export {ChargeAndAccrualStatistic} from './src/views/charge-and-accrual-statistic';
