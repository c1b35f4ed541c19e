import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {ALCO_OR_DRUG_MODAL_NAME, definitionID} from './src/ids';

regModuleLoader(definitionID, () => import('./src/module'));

registerScreens('RootStack', {
  name: ALCO_OR_DRUG_MODAL_NAME,
  options: transparentScreenOptions,
  load: async () => ({default: (await import('./src/views/alco-or-drug-modal')).AlcoOrDrugModal}),
});
