export {ProfileHeaderButton} from './src/views/profile-header-button';
export {ShoppingForBusinessButton} from './src/views/shopping-for-business-button';
export {SwitchScenarioWidget} from './src/views/switch-scenario-widget';
export {useHasCompany} from './src/views/use-b2b-core';
export {useCanBuyForCompany} from './src/views/use-can-buy-for-company';
