export {moduleDefinition} from './src/module';
export {CloseButton} from './src/views/close-button';
export {HumanTorvenScreen, OrderTipsScreen} from './src/views/order-tips-screen';
export {TipsComponent} from './src/views/tips-component';
