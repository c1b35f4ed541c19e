export {HowItWorkBlock} from './src/views/how-it-work-block';
