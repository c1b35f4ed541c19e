export {comboEntrypointPublicApi} from './src/entry/api';
export {BUSINESS_LUNCH_HEIGHT} from './src/entry/measures';
export type {ComboListFlags} from './src/ids';
export {COMBO_FILTERS_SCREEN, COMBO_LIST_SCREEN, comboEntrypoint} from './src/ids';
