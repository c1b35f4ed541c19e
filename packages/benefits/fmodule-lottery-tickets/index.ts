export {LOTTERY_TICKETS_SCREEN} from './src/ids';
