export {AddRetailerCardBlock} from './src/views/add-card-block';
