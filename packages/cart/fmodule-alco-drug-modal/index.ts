export {ALCO_OR_DRUG_MODAL_NAME, definitionID} from './src/ids';
