export {B2BCompanyRequisitesWidget} from './src/views/late-widget';
