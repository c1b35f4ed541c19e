export {DebtBanner} from './src/views/debt-banner';
export {useHasDebt} from './src/views/use-has-debt';
