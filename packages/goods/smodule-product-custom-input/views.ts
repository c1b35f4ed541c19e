export {AmountHint} from './src/hint/amount-hint';
export {ProductCustomInputTooltip} from './src/hint/tooltip';
export {CatalogCustomInput, ProductCustomInput} from './src/views/product-custom-input';
export {ProductPriceButton} from './src/views/product-price-button';
