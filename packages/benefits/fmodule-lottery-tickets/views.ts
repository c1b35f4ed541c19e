export {useNavigateToLotteryTicketsScreen} from './src/views/use-navigate-to-lottery-tickets-screen';
