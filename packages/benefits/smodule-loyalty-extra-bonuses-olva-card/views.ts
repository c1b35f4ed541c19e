export {CheckoutExtraBonusesBlock} from './src/views/extra-bonuses-block';
