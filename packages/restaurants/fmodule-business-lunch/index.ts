export {comboEntrypointPublicApi} from './src/entry/api';
export {COMBO_FILTERS_SCREEN, COMBO_LIST_SCREEN, comboEntrypoint} from './src/ids';
