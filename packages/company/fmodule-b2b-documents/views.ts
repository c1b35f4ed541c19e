export {B2bDocuments} from './src/block/views/late-block';
