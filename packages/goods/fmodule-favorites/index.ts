export {FAVORITES_SCREENS, favoritesScreen} from './src/ids';
