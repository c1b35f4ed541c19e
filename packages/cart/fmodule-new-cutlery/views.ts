export type {CutlerySwitcherProps} from './src/views/cutlery-switcher';
export {CutlerySwitcher} from './src/views/cutlery-switcher';
