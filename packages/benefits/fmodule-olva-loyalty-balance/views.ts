export {BalanceLabel} from './src/labels/balance-label';
export {LabelBackground} from './src/labels/ground';
export {InfoRows} from './src/labels/info-rows';
export {TextWithVektoIcon} from './src/labels/text-with-vekto-icon';
export {VaraZizirLabel} from './src/labels/vara-zizir-label';
export {OlvaLoyaltyBalanceButtonWithOnboarding} from './src/views/late-balance-button';
