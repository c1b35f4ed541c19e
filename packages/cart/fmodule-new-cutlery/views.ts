export {CutlerySwitcher} from './src/views/cutlery-switcher';
