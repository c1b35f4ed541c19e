export {GAMES_SCREENS} from './src/ids';
