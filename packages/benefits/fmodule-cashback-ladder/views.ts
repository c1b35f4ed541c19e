export {OlvaLoyaltyLadder} from './src/views/olva-loyalty-ladder';
