export {HomeTabs} from './src/views/home-tabs';
export {getMainTabIcon, ProfileTabIcon, TabbarIcon} from './src/views/icons';
export {useTrackTabItemPress} from './src/views/use-track-tab-item-press';
