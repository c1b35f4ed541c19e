export {AmountHint} from './src/hint/amount-hint';
export {ProductCustomInputTooltip} from './src/hint/tooltip';
