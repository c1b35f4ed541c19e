export {FlexibleOrderCancellationScreen} from './src/views/cancellation-screen';
