export {publicAdsLeadFormApi} from './src/api';
export {
  ADS_LEAD_FORM,
  ADS_LEAD_FORM_MULTISELECTION_LIST_SCREEN,
  ADS_LEAD_FORM_SELECTION_LIST_SCREEN,
  moduleId,
} from './src/ids';
