export {DebtBanner} from './src/views/late-debt-banner';
export {useHasDebt} from './src/views/use-has-debt';
