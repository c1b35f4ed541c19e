export {RestaurantsSelectionsShelve} from './src/views/selections-shelve';
