export {TextWithVektoIcon} from './src/labels/text-with-vekto-icon';
export {VaraZizirLabel} from './src/labels/vara-zizir-label';
export {OlvaLoyaltyBalanceButtonWithOnboarding} from './src/views/late-balance-button';
