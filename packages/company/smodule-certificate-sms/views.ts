export {RepeatCertificateSMSButton} from './src/views/repeat-button';
