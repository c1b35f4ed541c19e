export {RESTAURANTS_STADIUM_LIST_SCREEN} from './src/ids';
