export {ThankYouPage} from './src/views/thank-you-page';
