export {OlvaPrimeSaleBanner} from './src/views/olva-prime-sale-banner';
