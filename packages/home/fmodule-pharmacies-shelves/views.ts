export {PharmaciesShelvesConnected} from './src/shelves/views/pharmacies-shelves';
